namespace Tumblebox.Engine;

/// <summary>
/// A tree of objects described in an XML file, to be made as often as one likes. An element with a name is an object, one
/// without is a further component of the object around it.
/// </summary>
public sealed class Template
{
    public string path { get; internal set; } = "";

    internal int rootCount => throw new NotImplementedException();

    /// <summary>A new copy under a parent, in the parent's local space. Its components wake within the call, after all of their properties are set.</summary>
    public SceneObject Create(Transform? parent = null, bool active = true) => throw new NotImplementedException();

    internal void CreateRoot(int index, Scene scene) => throw new NotImplementedException();
}

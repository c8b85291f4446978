namespace Tumblebox;

/// <summary>Something on the board that holds items and will let them out.</summary>
[SceneInterface]
public interface IContainer
{
    int count { get; }

    /// <summary>Its items are out, and it is about to vanish: a saved game that kept it would double them.</summary>
    bool isEmptied => false;

    bool Contains(string id);
    bool ContainsAny(List<string> ids);
}

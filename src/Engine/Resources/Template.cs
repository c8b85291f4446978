using System.Collections;

namespace Tumblebox.Engine;

/// <summary>
/// A tree of objects described in an XML file, to be made as often as one likes. An element with a name is an object, one
/// without is a further component of the object around it.
/// </summary>
public sealed class Template
{
    static List<string>? m_beingRead;
    readonly ObjectPlan[][] m_roots;
    bool m_wasMade;

    Template(string path, List<ObjectNode> nodes, ObjectPlan[][] roots, IReadOnlyList<string> faults)
    {
        this.path = path;
        this.nodes = nodes;
        m_roots = roots;
        this.faults = faults;
    }

    public string path { get; }

    /// <summary>What is wrong in its file, each with the line. The rest of the template works.</summary>
    public IReadOnlyList<string> faults { get; }

    /// <summary>What other templates build on.</summary>
    internal List<ObjectNode> nodes { get; }

    internal int rootCount => m_roots.Length;

    /// <summary>All that its copies load.</summary>
    internal IEnumerable<(Type type, string path)> resources =>
        m_roots.SelectMany(r => r).SelectMany(o => o.components).SelectMany(c => c.values).SelectMany(v => v.value.resources).Distinct();

    /// <summary>A new copy under a parent, in the parent's local space. Its components wake within the call, after all of their properties are set.</summary>
    public SceneObject Create(Transform? parent = null, bool active = true)
    {
        if (m_roots.Length != 1)
            throw new InvalidOperationException($"{path} holds {m_roots.Length} objects: it is a scene.");
        var made = Make(m_roots[0], parent);
        if (!m_wasMade)
            Animators.ReportRivals(made, path);
        m_wasMade = true;
        if (active && m_roots[0][0].isActive)
            made.SetActive(true);
        return made;
    }

    /// <summary>Reads the pictures of later copies on other threads; with many large ones the first copy would hold up a frame.</summary>
    public IEnumerator LoadPictures()
    {
        var pictures = resources.Where(static r => r.type == typeof(Sprite) || r.type == typeof(Texture)).Select(static r => Resources.LoadAsync<Texture>(r.path)).ToArray();
        yield return Wait.Until(() => Array.TrueForAll(pictures, static picture => picture.isDone));
    }

    internal void CreateRoot(int index, Scene scene)
    {
        var made = Make(m_roots[index], null);
        made.m_scene!.m_roots.Remove(made);
        made.m_scene = scene;
        scene.m_roots.Add(made);
        if (m_roots[index][0].isActive)
            made.SetActive(true);
    }

    internal static Template? Read(ResourceFile file)
    {
        m_beingRead ??= [];
        if (m_beingRead.Contains(file.path))
        {
            Log.Error($"{file.name}: it uses itself, by way of {string.Join(", ", m_beingRead)}.");
            return null;
        }
        m_beingRead.Add(file.path);
        try
        {
            var faults = new List<string>();
            var nodes = new TemplateReader(faults).ReadRoot(XmlFile.Read(file.name, file.content), Path.GetFileName(file.path));
            var compiler = new TemplateCompiler(file.name, faults);
            var template = new Template(file.path, nodes, [.. nodes.Select(compiler.Compile)], faults);
            if (faults.Count > 0)
                Log.Error(string.Join('\n', faults));
            return template;
        }
        finally
        {
            m_beingRead.Remove(file.path);
        }
    }

    static SceneObject Make(ObjectPlan[] plans, Transform? parent)
    {
        var objects = new SceneObject[plans.Length];
        // The root stays off until everything is set, so that no component wakes to half of itself.
        objects[0] = plans[0].Make(parent, active: false);
        for (var i = 1; i < plans.Length; i++)
            objects[i] = plans[i].Make(objects[plans[i].parent].transform, plans[i].isActive);
        for (var i = 0; i < plans.Length; i++)
            plans[i].Fill(objects, objects[i]);
        return objects[0];
    }
}

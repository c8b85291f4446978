namespace Tumblebox.Engine;

/// <summary>Objects that come and go as one, beside those of other scenes.</summary>
public sealed class Scene
{
    static List<Scene>? m_loaded;
    static Scene? m_active;
    internal readonly List<SceneObject> m_roots = [];

    Scene(string name) => this.name = name;

    public string name { get; }
    public IReadOnlyList<SceneObject> roots => m_roots;

    /// <summary>Its objects are being made; none of them is active yet.</summary>
    internal bool isLoading { get; private set; }

    /// <summary>Where new objects without a parent go.</summary>
    public static Scene active
    {
        get
        {
            if (m_active == null)
                (m_loaded ??= []).Add(m_active = new Scene("Start"));
            return m_active;
        }
        set => m_active = value;
    }

    public static IReadOnlyList<Scene> loaded => m_loaded ??= [];

    /// <summary>Adds the scene "Scenes/{name}" to those that are there, a few objects a frame.</summary>
    public static SceneLoad Load(string name)
    {
        var scene = new Scene(name) { isLoading = true };
        return new SceneLoad(scene, () =>
        {
            (m_loaded ??= []).Add(scene);
            scene.isLoading = false;
            foreach (var root in scene.m_roots.ToArray())
            {
                if (root.activeSelf)
                    Lifecycle.Activate(root);
            }
        });
    }

    /// <summary>Destroys the scene's objects. Those that survive scenes move on to the one that is active then.</summary>
    public void Unload()
    {
        m_loaded?.Remove(this);
        if (m_active == this)
            m_active = m_loaded is { Count: > 0 } ? m_loaded[^1] : null;
        foreach (var root in m_roots.ToArray())
        {
            if (!root.survivesScenes)
            {
                root.Destroy();
                continue;
            }
            m_roots.Remove(root);
            active.m_roots.Add(root);
            root.m_scene = active;
        }
    }

    /// <summary>The first component of a kind in any scene, in hierarchy order; null when there is none.</summary>
    public static T? Find<T>(bool inactive = false) where T : class
    {
        foreach (var scene in loaded)
        {
            foreach (var root in scene.m_roots)
            {
                if (root.GetInChildren<T>(inactive) is { } found)
                    return found;
            }
        }
        return null;
    }

    public static List<T> FindAll<T>(bool inactive = false) where T : class
    {
        var found = new List<T>();
        foreach (var scene in loaded)
        {
            foreach (var root in scene.m_roots)
                found.AddRange(root.GetAllInChildren<T>(inactive));
        }
        return found;
    }
}

namespace Tumblebox.Engine;

/// <summary>Something in a scene: a name, a place, and components that make it what it is.</summary>
public sealed class SceneObject : EngineObject
{
    readonly List<Component> m_components = [];
    bool m_activeSelf = true;
    internal Scene? m_scene;

    /// <summary>A new object at the root of the active scene, or under a parent in its local space.</summary>
    public SceneObject(string name, Transform? parent = null, bool onCanvas = false, bool active = true)
    {
        this.name = name;
        m_activeSelf = active;
        transform = onCanvas ? new RectTransform(this) : new Transform(this);
        if (parent != null)
            transform.SetParent(parent, keepWorld: false);
        else
            (m_scene = Scene.active).m_roots.Add(this);
    }

    public string name { get; set; }
    public string tag { get; set; } = "";

    /// <summary>A number from <see cref="Layers"/>: what its colliders touch, and which camera sees it.</summary>
    public int layer
    {
        get => m_layer;
        set
        {
            if (m_layer == value)
                return;
            m_layer = value;
            transform.m_version++;
        }
    }
    int m_layer;

    public Transform transform { get; }
    public IReadOnlyList<Component> components => m_components;

    /// <summary>Its own switch, whatever its parents say.</summary>
    public bool activeSelf => m_activeSelf && !m_isDestroyed;

    public bool activeInHierarchy
    {
        get
        {
            for (var t = transform; !ReferenceEquals(t, null); t = t.m_parent)
            {
                if (!t.sceneObject.m_activeSelf || t.sceneObject.m_isDestroyed)
                    return false;
            }
            return !(root.m_scene?.isLoading ?? false);
        }
    }

    public Scene scene => root.m_scene!;

    SceneObject root
    {
        get
        {
            var t = transform;
            while (!ReferenceEquals(t.m_parent, null))
                t = t.m_parent;
            return t.sceneObject;
        }
    }

    /// <summary>Goes on when its scene is unloaded; only asked of objects without a parent.</summary>
    public bool survivesScenes { get; set; }

    public void SetActive(bool active)
    {
        if (m_activeSelf == active || m_isDestroyed)
            return;
        var wasActive = activeInHierarchy;
        m_activeSelf = active;
        transform.MarkArrangement();
        if (active && activeInHierarchy)
            Lifecycle.Activate(this);
        else if (wasActive && !active)
            Lifecycle.Deactivate(this);
    }

    public T Add<T>() where T : Component, new()
    {
        var component = new T();
        AddComponent(component);
        return component;
    }

    public Component Add(Type type)
    {
        var component = (Component)Activator.CreateInstance(type)!;
        AddComponent(component);
        return component;
    }

    /// <summary>The first component of a kind, or null. The kind can be an interface.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in m_components)
        {
            if (component is T found && !component.m_isDestroyed)
                return found;
        }
        return transform as T;
    }

    /// <summary>The first of a kind on this object or below it, parents before their children.</summary>
    public T? GetInChildren<T>(bool inactive = false) where T : class
    {
        if (m_isDestroyed || !inactive && !activeInHierarchy)
            return null;
        return FindBelow<T>(inactive);
    }

    /// <summary>The nearest of a kind on this object or above it.</summary>
    public T? GetInParents<T>(bool inactive = true) where T : class
    {
        for (var t = transform; !ReferenceEquals(t, null); t = t.m_parent)
        {
            if ((inactive || t.sceneObject.activeInHierarchy) && t.sceneObject.Get<T>() is { } found)
                return found;
        }
        return null;
    }

    public List<T> GetAllInChildren<T>(bool inactive = false) where T : class
    {
        var found = new List<T>();
        if (!m_isDestroyed && (inactive || activeInHierarchy))
            CollectBelow(found, inactive);
        return found;
    }

    /// <summary>The first object of a name below this one, or under a path of names; inactive ones are found too.</summary>
    public SceneObject? FindChild(string path) => FindChild(path.AsSpan());

    SceneObject? FindChild(ReadOnlySpan<char> path)
    {
        var slash = path.IndexOf('/');
        var first = slash < 0 ? path : path[..slash];
        foreach (var child in transform.m_children)
        {
            if (child.sceneObject.m_isDestroyed)
                continue;
            if (first.SequenceEqual(child.name))
            {
                if (slash < 0)
                    return child.sceneObject;
                var inner = child.sceneObject.FindChild(path[(slash + 1)..]);
                if (inner != null)
                    return inner;
            }
            var deeper = child.sceneObject.FindChild(path);
            if (deeper != null)
                return deeper;
        }
        return null;
    }

    public override void Destroy(float delay = 0) => Lifecycle.Destroy(this, delay);

    public override void DestroyNow() => Lifecycle.DestroyNow(this);

    public override string ToString() => name;

    internal void AddComponent(Component component)
    {
        component.Attach(this);
        m_components.Add(component);
        Lifecycle.Added(component);
    }

    /// <summary>Adds without waking: templates set the component's properties first.</summary>
    internal void AddAsleep(Component component)
    {
        component.Attach(this);
        m_components.Add(component);
    }

    internal void Remove(Component component) => m_components.Remove(component);

    internal void Doom()
    {
        if (activeInHierarchy)
            Lifecycle.Deactivate(this);
        transform.MarkArrangement();
        m_isDestroyed = true;
        transform.m_isDestroyed = true;
        foreach (var component in m_components)
            component.m_isDestroyed = true;
    }

    internal void Leave()
    {
        if (ReferenceEquals(transform.m_parent, null))
            m_scene?.m_roots.Remove(this);
        else
            transform.m_parent.m_children.Remove(transform);
        transform.m_parent = null;
    }

    T? FindBelow<T>(bool inactive) where T : class
    {
        if (Get<T>() is { } own)
            return own;
        foreach (var child in transform.m_children)
        {
            if (child.sceneObject.m_isDestroyed || !inactive && !child.sceneObject.m_activeSelf)
                continue;
            if (child.sceneObject.FindBelow<T>(inactive) is { } found)
                return found;
        }
        return null;
    }

    void CollectBelow<T>(List<T> into, bool inactive) where T : class
    {
        if (transform is T own)
            into.Add(own);
        foreach (var component in m_components)
        {
            if (component is T found && !component.m_isDestroyed)
                into.Add(found);
        }
        foreach (var child in transform.m_children)
        {
            if (!child.sceneObject.m_isDestroyed && (inactive || child.sceneObject.m_activeSelf))
                child.sceneObject.CollectBelow(into, inactive);
        }
    }
}

namespace Tumblebox.Engine;

/// <summary>Brings objects to life and takes them out of it; the only place that decides when hooks run.</summary>
static class Lifecycle
{
    static List<EngineObject>? m_doomed;
    static List<(double time, EngineObject thing)>? m_delayed;
    static long m_activations;

    /// <summary>Everything below became active: first all wake, then all that are switched on run.</summary>
    internal static void Activate(SceneObject root)
    {
        var components = new List<Component>();
        Collect(root, components);
        foreach (var component in components)
            Wake(component);
        foreach (var component in components)
        {
            if (component.enabled)
                Enable(component);
        }
    }

    /// <summary>Everything below is no longer active, except for what a hook has moved elsewhere meanwhile.</summary>
    internal static void Deactivate(SceneObject root)
    {
        var components = new List<Component>();
        Collect(root, components, evenInactive: true);
        foreach (var component in components)
        {
            if (component.transform.IsIn(root.transform))
                Disable(component);
        }
        foreach (var component in components)
        {
            if (!component.transform.IsIn(root.transform))
                continue;
            component.m_hasSlept = true;
            Routines.StopAll(component);
        }
    }

    internal static void Added(Component component)
    {
        if (!component.sceneObject.activeInHierarchy)
            return;
        Wake(component);
        if (component.enabled)
            Enable(component);
    }

    internal static void Enable(Component component)
    {
        if (component.m_isRunning || component.m_isDestroyed || !component.sceneObject.activeInHierarchy)
            return;
        Wake(component);
        component.m_isRunning = true;
        component.m_activation = ++m_activations;
        Hooks.Add(component);
        Guard(component, static c => c.Enable());
    }

    internal static void Disable(Component component)
    {
        if (!component.m_isRunning)
            return;
        component.m_isRunning = false;
        Hooks.Remove(component);
        Guard(component, static c => c.Disable());
    }

    internal static void Destroy(EngineObject thing, float delay)
    {
        if (thing.m_isDestroyed)
            return;
        if (delay > 0)
        {
            (m_delayed ??= []).Add((Time.now + delay, thing));
            return;
        }
        if (thing is SceneObject sceneObject)
            sceneObject.Doom();
        else
            Doom((Component)thing);
        (m_doomed ??= []).Add(thing);
    }

    internal static void DestroyNow(EngineObject thing)
    {
        if (!thing.m_isDestroyed)
        {
            if (thing is SceneObject sceneObject)
                sceneObject.Doom();
            else
                Doom((Component)thing);
        }
        Bury(thing);
    }

    /// <summary>The end of the frame for what was destroyed in it.</summary>
    internal static void BuryDoomed()
    {
        for (var i = 0; m_delayed != null && i < m_delayed.Count; i++)
        {
            var (time, thing) = m_delayed[i];
            if (Time.now < time && !thing.m_isDestroyed)
                continue;
            m_delayed.RemoveAt(i--);
            Destroy(thing, 0);
        }
        // A Destroyed hook may destroy more: that goes in the same frame.
        for (var i = 0; m_doomed != null && i < m_doomed.Count; i++)
            Bury(m_doomed[i]);
        m_doomed?.Clear();
    }

    internal static void Guard(Component component, Action<Component> hook)
    {
        try
        {
            hook(component);
        }
        catch (Exception error)
        {
            Log.Error($"{component}: {error}");
        }
    }

    static void Wake(Component component)
    {
        if (component.m_isAwake || component.m_isDestroyed)
            return;
        component.m_isAwake = true;
        Guard(component, static c => c.Wake());
    }

    static void Doom(Component component)
    {
        Disable(component);
        Routines.StopAll(component);
        component.m_isDestroyed = true;
    }

    static void Bury(EngineObject thing)
    {
        if (thing is SceneObject sceneObject)
        {
            foreach (var child in sceneObject.transform.children.ToArray())
            {
                if (!child.sceneObject.m_isDestroyed)
                    child.sceneObject.Doom();
                Bury(child.sceneObject);
            }
            foreach (var component in sceneObject.components.ToArray())
                BuryComponent(component);
            sceneObject.Leave();
        }
        else
        {
            var component = (Component)thing;
            BuryComponent(component);
            component.sceneObject.Remove(component);
        }
    }

    static void BuryComponent(Component component)
    {
        if (!component.m_isAwake)
            return;
        component.m_isAwake = false;
        Guard(component, static c => c.Destroyed());
    }

    static void Collect(SceneObject root, List<Component> into, bool evenInactive = false)
    {
        into.AddRange(root.components);
        foreach (var child in root.transform.m_children)
        {
            if (child.sceneObject.activeSelf || evenInactive)
                Collect(child.sceneObject, into, evenInactive);
        }
    }
}

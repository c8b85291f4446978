using System.Collections;

namespace Tumblebox.Engine;

/// <summary>
/// A part of a scene object: what it does, or what it looks like. Override the hooks that are needed; the others cost
/// nothing.
/// </summary>
public abstract class Component : EngineObject
{
    SceneObject? m_sceneObject;
    bool m_enabled = true;
    internal List<Routine>? m_routines;
    internal long m_activation;
    internal bool m_isAwake;
    internal bool m_isStarted;

    /// <summary>Its object was switched off, also while the component itself was.</summary>
    internal bool m_hasSlept;

    /// <summary>Whether <see cref="Enable"/> has run and <see cref="Disable"/> has not.</summary>
    internal bool m_isRunning;

    public SceneObject sceneObject => m_sceneObject!;
    public Transform transform => m_sceneObject!.transform;

    /// <summary>The object's rectangle on the canvas; an error on objects of the world.</summary>
    public RectTransform rectTransform => (RectTransform)m_sceneObject!.transform;

    public string name
    {
        get => m_sceneObject!.name;
        set => m_sceneObject!.name = value;
    }

    /// <summary>The component's own switch; it runs while this is on and its object is active.</summary>
    public bool enabled
    {
        get => m_enabled;
        set
        {
            if (m_enabled == value)
                return;
            m_enabled = value;
            if (m_isDestroyed || m_sceneObject == null || !m_sceneObject.activeInHierarchy)
                return;
            if (value)
                Lifecycle.Enable(this);
            else
                Lifecycle.Disable(this);
        }
    }

    public bool isActiveAndEnabled => m_isRunning && !m_isDestroyed;

    public T? Get<T>() where T : class => m_sceneObject!.Get<T>();
    public T? GetInChildren<T>(bool inactive = false) where T : class => m_sceneObject!.GetInChildren<T>(inactive);
    public T? GetInParents<T>(bool inactive = true) where T : class => m_sceneObject!.GetInParents<T>(inactive);
    public List<T> GetAllInChildren<T>(bool inactive = false) where T : class => m_sceneObject!.GetAllInChildren<T>(inactive);

    /// <summary>
    /// Runs a routine up to its first yield, then on in later frames for as long as the object is active. Yield null for the next
    /// frame, a <see cref="Wait"/>, another routine, or an operation.
    /// </summary>
    public Routine StartRoutine(IEnumerator steps) => Routines.Start(this, steps);

    /// <param name="onEnded">Hears when the routine is over, also when a step has failed.</param>
    public void StartRoutine(IEnumerator steps, Action onEnded)
    {
        StartRoutine(Run());

        IEnumerator Run()
        {
            yield return StartRoutine(steps);
            onEnded();
        }
    }

    public void StopRoutines() => Routines.StopAll(this);

    public override void Destroy(float delay = 0) => Lifecycle.Destroy(this, delay);

    public override void DestroyNow() => Lifecycle.DestroyNow(this);

    public override string ToString() => ReferenceEquals(m_sceneObject, null) ? GetType().Name : $"{GetType().Name} of {m_sceneObject.name}";

    internal void Attach(SceneObject owner) => m_sceneObject = owner;

    /// <summary>Once, when the object is first active: within the call that creates or activates it.</summary>
    protected internal virtual void Wake() { }

    /// <summary>Each time the component starts to run: within the call that makes it so.</summary>
    protected internal virtual void Enable() { }

    /// <summary>Once, before the first step or update: in the frame after <see cref="Wake"/>.</summary>
    protected internal virtual void Start() { }

    /// <summary>Before each physics step.</summary>
    protected internal virtual void Step() { }

    /// <summary>After a physics step in which one of the object's colliders began to touch another.</summary>
    protected internal virtual void Contact(Contact contact) { }

    protected internal virtual void Update() { }

    /// <summary>After all updates, animations and routines of the frame.</summary>
    protected internal virtual void LateUpdate() { }

    protected internal virtual void Disable() { }

    /// <summary>Once, at the end of the frame in which it was destroyed; only if it ever woke.</summary>
    protected internal virtual void Destroyed() { }

    /// <summary>The game is put aside (the window is minimised or about to close), or taken up again.</summary>
    protected internal virtual void Paused(bool isPaused) { }

    /// <summary>The window gained or lost the player's attention.</summary>
    protected internal virtual void Focused(bool hasFocus) { }
}

namespace Tumblebox.Engine;

/// <summary>All animators that run, in the order in which they were switched on.</summary>
static class Animators
{
    /// <summary>Multiples of it, without their whole parts, never come close to each other.</summary>
    const float GOLDEN_RATIO = 0.618f;

    static List<Animator?>? m_running;
    static List<Animator>? m_begun;
    static float m_share;

    /// <summary>From 0 to 1, far from those before it. No chance: the game's dice must not depend on what is only seen.</summary>
    internal static float GetNextShare() => m_share = (m_share + GOLDEN_RATIO) % 1;

    internal static void Add(Animator animator) => (m_running ??= []).Add(animator);

    internal static void AddBegun(Animator animator) => (m_begun ??= []).Add(animator);

    internal static void Remove(Animator animator)
    {
        var index = m_running!.IndexOf(animator);
        if (index >= 0)
            m_running[index] = null;
    }

    /// <summary>Two animators that move the same thing would each take the other's doing for the place where it rests.</summary>
    internal static void ReportRivals(SceneObject made, string path)
    {
        var movers = new Dictionary<(SceneObject thing, AnimationTarget.Kind kind, string property), Animator>();
        foreach (var animator in made.GetAllInChildren<Animator>(inactive: true))
        {
            foreach (var target in animator.targets)
            {
                var thing = target.path.Length == 0 ? animator.sceneObject : animator.sceneObject.FindChild(target.path);
                if (thing != null && !movers.TryAdd((thing, target.kind, target.property), animator))
                    Log.Error($"{path}: {animator} and {movers[(thing, target.kind, target.property)]} both move {target.kind} of \"{thing.name}\".");
            }
        }
    }

    internal static void Update()
    {
        if (m_running == null)
            return;
        // What is switched on meanwhile shows its beginning first.
        var count = m_running.Count;
        for (var i = 0; i < count; i++)
        {
            var animator = m_running[i];
            if (animator != null && App.GoesOn(animator))
                animator.Advance();
        }
        m_running.RemoveAll(static a => ReferenceEquals(a, null));
    }

    /// <summary>
    /// Shows the beginning of what has begun in this frame once more. Whoever opens a window sets it up when it is switched on already, and that would
    /// be seen for one picture.
    /// </summary>
    internal static void Settle()
    {
        if (m_begun == null)
            return;
        // A pose can switch on what has an animator, too.
        for (var i = 0; i < m_begun.Count; i++)
        {
            if (m_begun[i] != null && m_begun[i].isActiveAndEnabled)
                m_begun[i].PoseAgain();
        }
        m_begun.Clear();
    }
}

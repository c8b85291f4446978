using System.Reflection;

namespace Tumblebox.Engine;

/// <summary>Knows which components want which stage of the frame, and calls them in order.</summary>
static class Hooks
{
    [Flags]
    enum Stage
    {
        START = 1,
        STEP = 2,
        UPDATE = 4,
        LATE = 8,
        PAUSED = 16,
        FOCUSED = 32,
        CONTACT = 64,
    }

    readonly record struct Wants(Stage stages, int order);

    static Dictionary<Type, Wants>? m_wants;
    static StageList? m_steps;
    static StageList? m_updates;
    static StageList? m_lates;
    static StageList? m_pauses;
    static StageList? m_focuses;
    static List<Component>? m_arrivals;

    internal static void Add(Component component)
    {
        if (GetWants(component).stages != 0)
            (m_arrivals ??= []).Add(component);
    }

    internal static void Remove(Component component)
    {
        m_arrivals?.Remove(component);
        m_steps?.Remove(component);
        m_updates?.Remove(component);
        m_lates?.Remove(component);
        m_pauses?.Remove(component);
        m_focuses?.Remove(component);
    }

    internal static bool WantsContacts(Component component) => (GetWants(component).stages & Stage.CONTACT) != 0;

    /// <summary>Takes in what became active during the last frame and runs its first-time hooks.</summary>
    internal static void TakeArrivals()
    {
        if (m_arrivals is not { Count: > 0 } arrivals)
            return;
        m_arrivals = [];
        foreach (var component in arrivals)
        {
            var (stages, order) = GetWants(component);
            if (stages.HasFlag(Stage.STEP))
                (m_steps ??= new()).Add(component, order);
            if (stages.HasFlag(Stage.UPDATE))
                (m_updates ??= new()).Add(component, order);
            if (stages.HasFlag(Stage.LATE))
                (m_lates ??= new()).Add(component, order);
            if (stages.HasFlag(Stage.PAUSED))
                (m_pauses ??= new()).Add(component, order);
            if (stages.HasFlag(Stage.FOCUSED))
                (m_focuses ??= new()).Add(component, order);
        }
        foreach (var component in arrivals)
        {
            if (component.m_isStarted || !component.m_isRunning)
                continue;
            component.m_isStarted = true;
            if (GetWants(component).stages.HasFlag(Stage.START))
                Lifecycle.Guard(component, static c => c.Start());
        }
    }

    internal static void Step() => m_steps?.Run(static c => c.Step());
    internal static void Update() => m_updates?.Run(static c => c.Update());
    internal static void LateUpdate() => m_lates?.Run(static c => c.LateUpdate());

    // Leaving the game can't wait for the next frame: there may be none.
    internal static void Pause(bool isPaused)
    {
        TakeArrivals();
        if (isPaused)
            m_pauses?.Run(static c => c.Paused(true), toAll: true);
        else
            m_pauses?.Run(static c => c.Paused(false), toAll: true);
    }

    internal static void Focus(bool hasFocus)
    {
        TakeArrivals();
        if (hasFocus)
            m_focuses?.Run(static c => c.Focused(true), toAll: true);
        else
            m_focuses?.Run(static c => c.Focused(false), toAll: true);
    }

    static Wants GetWants(Component component)
    {
        m_wants ??= [];
        var type = component.GetType();
        if (m_wants.TryGetValue(type, out var wants))
            return wants;
        var stages = Stage.START.If(type, nameof(Component.Start)) | Stage.STEP.If(type, nameof(Component.Step))
            | Stage.UPDATE.If(type, nameof(Component.Update)) | Stage.LATE.If(type, nameof(Component.LateUpdate))
            | Stage.PAUSED.If(type, nameof(Component.Paused)) | Stage.FOCUSED.If(type, nameof(Component.Focused))
            | Stage.CONTACT.If(type, nameof(Component.Contact));
        wants = new(stages, type.GetCustomAttribute<OrderAttribute>(true)?.order ?? 0);
        m_wants.Add(type, wants);
        return wants;
    }

    static Stage If(this Stage stage, Type type, string hook)
    {
        for (var t = type; t != typeof(Component); t = t!.BaseType)
        {
            foreach (var method in t!.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            {
                if (method.Name == hook && method.GetBaseDefinition().DeclaringType == typeof(Component))
                    return stage;
            }
        }
        return 0;
    }

    /// <summary>Components in the order in which they are called; safe to change while it is walked.</summary>
    sealed class StageList
    {
        readonly List<(Component? component, int order)> m_entries = [];
        bool m_hasGaps;
        int m_depth;

        public void Add(Component component, int order)
        {
            var at = m_entries.Count;
            while (at > 0 && m_entries[at - 1].order > order)
                at--;
            m_entries.Insert(at, (component, order));
        }

        public void Remove(Component component)
        {
            for (var i = 0; i < m_entries.Count; i++)
            {
                if (!ReferenceEquals(m_entries[i].component, component))
                    continue;
                m_entries[i] = (null, m_entries[i].order);
                m_hasGaps = true;
                return;
            }
        }

        /// <param name="toAll">Also to what stands still behind <see cref="App.foreground"/>.</param>
        public void Run(Action<Component> hook, bool toAll = false)
        {
            if (m_hasGaps && m_depth == 0)
            {
                m_entries.RemoveAll(static e => ReferenceEquals(e.component, null));
                m_hasGaps = false;
            }
            m_depth++;
            for (var i = 0; i < m_entries.Count; i++)
            {
                var component = m_entries[i].component;
                if (component != null && (toAll || App.GoesOn(component)))
                    Lifecycle.Guard(component, hook);
            }
            m_depth--;
        }
    }
}

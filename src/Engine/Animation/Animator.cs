using System.Numerics;
using System.Reflection;

namespace Tumblebox.Engine;

/// <summary>
/// Plays the states of a machine described in "Animations/". It begins with the machine's first state whenever its object is
/// switched on; moments in a clip call methods by name on components of the same object.
/// </summary>
public sealed class Animator : Component
{
    // States that follow each other without taking time would otherwise do so for ever.
    const int MOST_STATES_A_FRAME = 8;

    string m_path = "";
    AnimationMachine? m_machine;
    AnimatedValue?[] m_objects = [];
    Vector4[] m_values = [];
    bool[] m_isMoved = [];
    List<string>? m_triggers;
    int m_state = -1;
    float m_seconds;
    int m_lap;
    int m_nextMoment;

    // The pose is the state's last: it needs no more writing, and others may move the objects.
    bool m_isStill;

    // Counts the states entered: a moment's method may have gone on to another one.
    int m_entered;

    /// <summary>A state began, by itself or by <see cref="Play"/>.</summary>
    public event Action<Animator>? OnStateEntered;

    /// <summary>A path below "Animations/".</summary>
    public string machine
    {
        get => m_path;
        set
        {
            if (m_path == value)
                return;
            if (m_machine != null)
                PutBack();
            m_path = value;
            m_machine = null;
            m_state = -1;
            if (m_isRunning)
                Begin();
        }
    }

    public float speed { get; set; } = 1;

    /// <summary>Goes on while scaled time stands still.</summary>
    public bool unscaled { get; set; }

    /// <summary>Begins anywhere in its first clip: things of a kind would otherwise move as one.</summary>
    public bool beginsAnywhere { get; set; }

    /// <summary>The current state's name; that of the next one from the call of <see cref="Play"/> on.</summary>
    public string state => current?.name ?? "";

    /// <summary>1 at the clip's end, and on past it for clips that don't repeat.</summary>
    public float time => current is not { length: > 0 } state ? 1 : m_seconds / state.length;

    /// <summary>More is to come: it repeats, another state follows, or the clip is not at its end.</summary>
    public bool isPlaying => current is { } state && (state.loops || state.next != null || m_seconds < state.length);

    /// <summary>In seconds.</summary>
    public float stateLength => current?.length ?? 0;

    /// <summary>How many seconds after the current state's beginning it calls a method; 0 when it doesn't.</summary>
    public float GetMoment(string method) => Array.Find(current?.moments ?? [], moment => moment.method == method)?.at ?? 0;

    public IReadOnlyList<string> clips => Load()?.clips ?? [];

    /// <summary>What <see cref="Trigger"/> understands.</summary>
    public IEnumerable<string> triggers => Load()?.states.Where(s => s.trigger != null).Select(s => s.trigger!) ?? [];

    internal IReadOnlyList<AnimationTarget> targets => Load()?.targets ?? [];

    AnimationMachine.State? current => m_state < 0 ? null : m_machine!.states[m_state];

    /// <summary>A clip's length in seconds, 0 when there is none of that name.</summary>
    public float Length(string clip)
    {
        foreach (var state in Load()?.states ?? [])
        {
            if (state.clip == clip)
                return state.length;
        }
        return 0;
    }

    /// <summary>Shows the state's pose at once. An inactive object keeps the wish and follows it when it is switched on.</summary>
    /// <param name="time">1 is the clip's end.</param>
    public void Play(string state, float time = 0)
    {
        if (Load() is not { } machine)
            return;
        var index = machine.Find(state);
        if (index < 0)
            Log.Warning($"{this}: there is no state \"{state}\" in \"{m_path}\".");
        else
            Enter(index, time * machine.states[index].length);
    }

    /// <summary>Goes to the state that waits for it: in this frame, when the object is switched on, or when the state is over that has to come before.</summary>
    public void Trigger(string name)
    {
        m_triggers ??= [];
        if (!m_triggers.Contains(name))
            m_triggers.Add(name);
    }

    public void ResetTrigger(string name) => m_triggers?.Remove(name);

    /// <summary>Puts everything back as the template had it, and starts anew.</summary>
    public void Rebind()
    {
        PutBack();
        Array.Clear(m_objects);
        m_triggers?.Clear();
        m_state = -1;
        if (m_isRunning)
            Begin();
    }

    protected internal override void Enable()
    {
        Animators.Add(this);
        // Only the object's own switch starts it anew: the component's is a pause.
        if (m_state < 0 || m_hasSlept)
            Begin();
    }

    protected internal override void Disable() => Animators.Remove(this);

    internal void Advance()
    {
        TakeTriggers();
        var seconds = (unscaled ? Time.unscaledDelta : Time.delta) * speed;
        if (m_state < 0 || seconds <= 0)
            return;
        m_seconds += seconds;
        for (var i = 0; i < MOST_STATES_A_FRAME; i++)
        {
            var state = current!;
            Pose(state, isNew: false);
            if (!CallMoments(state) || state.next == null || m_seconds < state.length)
                return;
            var rest = m_seconds - state.length;
            var entered = m_entered + 1;
            Enter(m_machine!.Find(state.next), 0);
            // Whoever heard of it may have gone on to another one.
            if (m_entered != entered || m_state < 0)
                return;
            m_seconds = rest;
        }
    }

    internal void PoseAgain()
    {
        if (current is { } state)
            Pose(state, isNew: false);
    }

    void Begin()
    {
        if (Load() is { states: [var first, ..] })
            Enter(0, beginsAnywhere ? first.length * Animators.GetNextShare() : 0);
    }

    AnimationMachine? Load()
    {
        if (m_machine != null || m_path.Length == 0)
            return m_machine;
        m_machine = Resources.Load<AnimationMachine>("Animations/" + m_path);
        if (m_machine == null)
        {
            Log.Error($"{this}: there is no machine \"{m_path}\".");
            m_machine = new([], [], []);
        }
        var count = m_machine.targets.Length;
        m_objects = new AnimatedValue?[count];
        m_values = new Vector4[count];
        m_isMoved = new bool[count];
        return m_machine;
    }

    void Enter(int index, float seconds)
    {
        m_state = index;
        m_seconds = seconds;
        m_lap = 0;
        m_hasSlept = false;
        m_entered++;
        var state = current!;
        m_nextMoment = 0;
        while (m_nextMoment < state.moments.Length && state.moments[m_nextMoment].at < seconds)
            m_nextMoment++;
        Bind();
        Pose(state, isNew: true);
        Animators.AddBegun(this);
        Events.Raise(OnStateEntered, this);
    }

    /// <summary>Objects come and go below the animated one, so what is missing is looked for with each new state.</summary>
    void Bind()
    {
        for (var i = 0; i < m_objects.Length; i++)
        {
            if (m_objects[i] is not { isAlive: true })
                m_objects[i] = AnimatedValue.Bind(sceneObject, m_machine!.targets[i]);
        }
    }

    /// <summary>What the state doesn't move rests, so a pose never depends on what was played before.</summary>
    void Pose(AnimationMachine.State state, bool isNew)
    {
        if (m_isStill && !isNew)
            return;
        Array.Clear(m_isMoved);
        m_machine!.Evaluate(state, state.loops && state.length > 0 ? m_seconds % state.length : m_seconds, m_values, m_isMoved);
        for (var i = 0; i < m_objects.Length; i++)
        {
            if (m_objects[i] is not { isAlive: true } thing)
                continue;
            if (m_isMoved[i])
                thing.Set(m_values[i]);
            else if (isNew)
                thing.Rest();
        }
        m_isStill = m_seconds >= state.stillAfter;
    }

    void PutBack()
    {
        foreach (var thing in m_objects)
        {
            if (thing is { isAlive: true })
                thing.Rest();
        }
    }

    void TakeTriggers()
    {
        if (m_triggers is not { Count: > 0 } || Load() is not { } machine)
            return;
        for (var i = 0; i < machine.states.Count; i++)
        {
            var state = machine.states[i];
            if (state.trigger == null || state.after != null && (state.after != current?.name || m_seconds < current.length) || !m_triggers.Remove(state.trigger))
                continue;
            Enter(i, 0);
            return;
        }
    }

    /// <summary>False when a method has switched to another state, or switched the object off.</summary>
    bool CallMoments(AnimationMachine.State state)
    {
        var entered = m_entered;
        while (true)
        {
            var begin = m_lap * state.length;
            while (m_nextMoment < state.moments.Length && begin + state.moments[m_nextMoment].at <= m_seconds)
            {
                Call(state.moments[m_nextMoment++]);
                if (entered != m_entered || !isActiveAndEnabled)
                    return false;
            }
            if (!state.loops || state.length <= 0 || m_seconds < begin + state.length)
                return true;
            m_lap++;
            m_nextMoment = 0;
        }
    }

    void Call(AnimationMachine.Moment moment)
    {
        var isHeard = false;
        for (var i = 0; i < sceneObject.components.Count; i++)
        {
            var component = sceneObject.components[i];
            if (component == null || FindMethod(component.GetType(), moment) is not { } method)
                continue;
            isHeard = true;
            try
            {
                method.Invoke(component, BindingFlags.DoNotWrapExceptions, null, ReadArguments(method, moment), null);
            }
            catch (Exception error)
            {
                Log.Error($"{component}, {moment.method}: {error}");
            }
        }
        if (!isHeard)
            Log.Warning($"{this}: nobody hears \"{moment.method}\" of \"{state}\".");
    }

    static object?[] ReadArguments(MethodInfo method, AnimationMachine.Moment moment) =>
        method.GetParameters() is [var parameter] && ValueReader.TryRead(parameter.ParameterType, moment.value!, out var value) ? [value] : [];

    /// <summary>The method that a moment means: with a parameter if it has a value. It need not be public.</summary>
    internal static MethodInfo? FindMethod(Type component, string name, bool hasValue)
    {
        for (var type = component; type != typeof(Component) && type != null; type = type.BaseType)
        {
            foreach (var method in type.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            {
                if (method.Name == name && method.GetParameters().Length == (hasValue ? 1 : 0))
                    return method;
            }
        }
        return null;
    }

    static MethodInfo? FindMethod(Type component, AnimationMachine.Moment moment) => FindMethod(component, moment.method, moment.value != null);
}

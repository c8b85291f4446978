namespace Tumblebox;

/// <summary>Does in each frame what other threads have left, in their order.</summary>
public sealed class MainThreadDispatcherRuntime : Component, IMainThreadDispatcher
{
    readonly Thread m_mainThread = Thread.CurrentThread;
    readonly Lock m_turn = new();
    readonly Queue<Action> m_actions = new();

    public void Invoke(Action action, bool runImmediately)
    {
        if (runImmediately && Thread.CurrentThread == m_mainThread)
        {
            action();
            return;
        }
        lock (m_turn)
            m_actions.Enqueue(action);
    }

    protected override void Update()
    {
        while (Take() is { } action)
            Events.Raise(action);
    }

    /// <summary>Nobody has to wait while the action runs.</summary>
    Action? Take()
    {
        lock (m_turn)
            return m_actions.TryDequeue(out var action) ? action : null;
    }
}

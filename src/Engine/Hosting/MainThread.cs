using System.Collections.Concurrent;

namespace Tumblebox.Engine;

/// <summary>
/// Brings work from other threads to the one that the game runs on; it is done in the next frame. Whoever hears from other threads
/// keeps the game's <see cref="SynchronizationContext.Current"/> and posts to it.
/// </summary>
sealed class MainThread : SynchronizationContext
{
    readonly ConcurrentQueue<(SendOrPostCallback act, object? state)> m_posted = new();

    public override void Post(SendOrPostCallback d, object? state) => m_posted.Enqueue((d, state));

    public override void Send(SendOrPostCallback d, object? state) => throw new NotSupportedException("Nobody can wait for the game: post it.");

    internal void Run()
    {
        for (var count = m_posted.Count; count > 0 && m_posted.TryDequeue(out var work); count--)
        {
            try
            {
                work.act(work.state);
            }
            catch (Exception error)
            {
                Log.Error($"Posted from another thread: {error}");
            }
        }
    }
}

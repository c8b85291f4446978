using System.Collections;

namespace Tumblebox.Engine;

/// <summary>Work that is spread over frames. Ends by itself, when stopped, or when its object is switched off or destroyed.</summary>
public sealed class Routine : IOperation
{
    readonly Stack<IEnumerator> m_steps = new();
    internal readonly Component m_owner;
    internal object? m_waitsFor;
    internal int m_waitsSince;

    internal Routine(Component owner, IEnumerator steps)
    {
        m_owner = owner;
        m_steps.Push(steps);
    }

    public bool isDone { get; private set; }

    public void Stop()
    {
        isDone = true;
        m_owner.m_routines?.Remove(this);
    }

    /// <summary>Runs on to the next yield that has to wait.</summary>
    internal void Advance()
    {
        m_waitsFor = null;
        m_waitsSince = Time.frame;
        while (!isDone)
        {
            var steps = m_steps.Peek();
            bool hasMore;
            try
            {
                hasMore = steps.MoveNext();
            }
            catch (Exception error)
            {
                Log.Error($"{m_owner}: {error}");
                Stop();
                return;
            }
            if (isDone)
                return;
            if (!hasMore)
            {
                m_steps.Pop();
                if (m_steps.Count > 0)
                    continue;
                Stop();
                return;
            }
            if (steps.Current is IEnumerator nested)
            {
                m_steps.Push(nested);
                continue;
            }
            m_waitsFor = steps.Current;
            if (m_waitsFor is IOperation { isDone: true })
                continue;
            return;
        }
    }
}

namespace Tumblebox.Engine;

/// <summary>A resource on its way.</summary>
public sealed class ResourceLoad<T> : IOperation where T : class
{
    readonly Task<object?>? m_work;
    readonly Func<object?, T?> m_finish;

    internal ResourceLoad(T? result)
    {
        this.result = result;
        m_finish = static _ => null;
        isDone = true;
    }

    internal ResourceLoad(Task<object?> work, Func<object?, T?> finish)
    {
        m_work = work;
        m_finish = finish;
        Operations.Add(this);
    }

    public bool isDone { get; private set; }

    /// <summary>Null until it is done, and when there is none.</summary>
    public T? result { get; private set; }

    void IOperation.Poll()
    {
        // Without a window a run must not depend on how fast the disk is.
        if (Time.isVirtual)
            m_work!.Wait();
        if (!m_work!.IsCompleted)
            return;
        isDone = true;
        result = m_finish(m_work.Result);
    }
}

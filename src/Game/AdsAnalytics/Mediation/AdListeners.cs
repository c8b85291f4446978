namespace Tumblebox;

/// <summary>Who hears of the advertisements of one format. Called from any thread; the listeners hear it on the main one.</summary>
abstract class AdListeners
{
    public abstract void Loaded(TAdsAdInfo info, bool success, string message);
    public abstract void Shown(TAdsAdInfo info, bool success, string message);
    public abstract void Dismissed(TAdsAdInfo info);
    public abstract void Clicked(TAdsAdInfo info);
    public abstract void ImpressionRegistered(TAdsAdInfo info, ImpressionData data);
    public virtual void Rewarded(TAdsAdInfo info) { }
    public virtual void Expanded(TAdsAdInfo info) { }
    public virtual void Collapsed(TAdsAdInfo info) { }
}

abstract class AdListeners<T> : AdListeners where T : class
{
    // Replaced as a whole: other threads may be reading it.
    volatile T[] m_all = [];

    public void Add(T? listener, string complaint)
    {
        if (listener == null)
            TUAdsDebug.Log("The Listener can't be null.");
        else if (Array.IndexOf(m_all, listener) >= 0)
            TUAdsDebug.Log(complaint);
        else
            m_all = [.. m_all, listener];
    }

    protected void CallOnListeners(Action<T> call)
    {
        foreach (var listener in m_all)
            MainThreadDispatcher.Invoke(() => Call(call, listener), true);
    }

    /// <summary>Those who can hear it on any thread hear it at once.</summary>
    protected void CallOnListeners<TAsync>(Action<TAsync> callAsync, Action<T> call) where TAsync : class
    {
        foreach (var listener in m_all)
        {
            if (listener is TAsync quick)
                Call(callAsync, quick);
            else
                MainThreadDispatcher.Invoke(() => Call(call, listener), true);
        }
    }

    static void Call<TListener>(Action<TListener> call, TListener listener)
    {
        TUAdsDebug.Log($"A listener is called on thread {Environment.CurrentManagedThreadId}.");
        call(listener);
    }
}

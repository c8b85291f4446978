namespace Tumblebox.Engine;

/// <summary>
/// Raises events so that one handler's fault doesn't keep the others from hearing of it. Handlers run in the order in which
/// they subscribed; one that leaves meanwhile still hears of it.
/// </summary>
public static class Events
{
    public static void Raise(Action? handlers)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
        {
            try
            {
                handler();
            }
            catch (Exception error)
            {
                Report(handler, error);
            }
        }
    }

    public static void Raise<T>(Action<T>? handlers, T a)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
        {
            try
            {
                handler(a);
            }
            catch (Exception error)
            {
                Report(handler, error);
            }
        }
    }

    public static void Raise<T1, T2>(Action<T1, T2>? handlers, T1 a, T2 b)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
        {
            try
            {
                handler(a, b);
            }
            catch (Exception error)
            {
                Report(handler, error);
            }
        }
    }

    public static void Raise<T1, T2, T3>(Action<T1, T2, T3>? handlers, T1 a, T2 b, T3 c)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
        {
            try
            {
                handler(a, b, c);
            }
            catch (Exception error)
            {
                Report(handler, error);
            }
        }
    }

    public static void Raise<T1, T2, T3, T4>(Action<T1, T2, T3, T4>? handlers, T1 a, T2 b, T3 c, T4 d)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
        {
            try
            {
                handler(a, b, c, d);
            }
            catch (Exception error)
            {
                Report(handler, error);
            }
        }
    }

    /// <summary>For events whose handlers have a type of their own.</summary>
    /// <param name="call">Hands a handler what it is to hear.</param>
    public static void Raise<T>(T? handlers, Action<T> call) where T : Delegate
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
        {
            try
            {
                call(handler);
            }
            catch (Exception error)
            {
                Report(handler, error);
            }
        }
    }

    static void Report(Delegate handler, Exception error) => Log.Error($"{handler.Target ?? handler.Method.DeclaringType}.{handler.Method.Name}: {error}");
}

namespace Tumblebox;

/// <summary>Where every game begins, with a window or without one.</summary>
public static class GameStart
{
    public static void Run()
    {
        Physics.WarmUp();
        LocalHosts.Start();
        MainThreadDispatcher.Start();
        var missing = typeof(GameStart).Assembly.GetTypes().Where(NotRunningAttribute.Marks).Select(type => type.Name);
        Log.Info($"Not running yet: {string.Join(", ", missing.Order(StringComparer.Ordinal))}");
        Scene.Load("Loader");
    }
}

namespace Tumblebox;

/// <summary>Where every game begins, with a window or without one.</summary>
public static class GameStart
{
    public static void Run()
    {
        LocalHosts.Start();
        foreach (var type in typeof(GameStart).Assembly.GetTypes())
        {
            if (type.IsDefined(typeof(NotRunningAttribute), false))
                Log.Info($"Not running yet: {type.Name}");
        }
        Scene.Load("Loader");
    }
}

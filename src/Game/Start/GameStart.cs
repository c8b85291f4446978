namespace Tumblebox;

/// <summary>Where every game begins, with a window or without one.</summary>
public static class GameStart
{
    public static void Run()
    {
        Physics.WarmUp();
        LocalHosts.Start();
        MainThreadDispatcher.Start();
        Scene.Load("Loader");
    }
}

namespace Tumblebox.Services;

/// <summary>
/// Where a phone's libraries call the game back: never on the game's own thread. The game waits until it has listened, so that a run without
/// a window is the same each time.
/// </summary>
static class ForeignThread
{
    public static void Call(Action callback)
    {
        var thread = new Thread(() =>
        {
            try
            {
                callback();
            }
            catch (Exception error)
            {
                Log.Error($"Called back from another thread: {error}");
            }
        });
        thread.Start();
        thread.Join();
    }
}

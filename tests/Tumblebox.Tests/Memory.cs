namespace Tumblebox.Tests;

static class Memory
{
    const int MOST_TRIES = 20;

    /// <summary>
    /// The bytes that something takes each time. When memory is cleaned up in between, some are counted that nobody took: then it is done once more.
    /// </summary>
    public static long CountTaken(Action action)
    {
        for (var i = 1; ; i++)
        {
            var (cleanings, before) = (GC.CollectionCount(0), GC.GetAllocatedBytesForCurrentThread());
            action();
            var taken = GC.GetAllocatedBytesForCurrentThread() - before;
            if (taken == 0 || GC.CollectionCount(0) == cleanings || i == MOST_TRIES)
                return taken;
        }
    }
}

namespace Tumblebox.Tests;

static class Memory
{
    const int MOST_TRIES = 5;

    /// <summary>
    /// The bytes that something takes each time: the least of several counts. Some hold more, which it did not take: the first, when the runtime prepares the code, and any in which memory is cleaned up.
    /// </summary>
    public static long CountTaken(Action action)
    {
        var least = long.MaxValue;
        for (var i = 0; i < MOST_TRIES && least > 0; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            action();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }
}

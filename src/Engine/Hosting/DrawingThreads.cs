using System.Runtime.InteropServices;

namespace Tumblebox.Engine;

/// <summary>Where no graphics card helps, Linux draws with a thread for each core. Every picture wakes them all, and that costs more than so many of them save.</summary>
static partial class DrawingThreads
{
    const int MOST = 4;

    /// <summary>Has to come before the first window. Who has set another number keeps it.</summary>
    internal static void Limit()
    {
        if (OperatingSystem.IsLinux())
            _ = SetVariable("LP_NUM_THREADS", Math.Min(MOST, Environment.ProcessorCount).ToString(), overwrites: 0);
    }

    // The runtime only keeps its own copy of the variables, which no other library sees.
    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetVariable(string name, string value, int overwrites);
}

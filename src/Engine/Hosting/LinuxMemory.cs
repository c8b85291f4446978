using System.Runtime.InteropServices;

namespace Tumblebox.Engine;

/// <summary>How Linux's own library lends memory to all that is not written in C#, the drawing above all.</summary>
static partial class LinuxMemory
{
    const int KEPT_IDLE = -1;
    const int OWN_BLOCK_FROM = -3;
    const int MOST_POOLS = -8;

    /// <summary>
    /// Pictures get blocks of their own, which go back to the system with them. By itself the library soon puts even large ones side by side into
    /// a pool for each thread, and these only grow.
    /// </summary>
    internal static void Prepare()
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            _ = SetOption(OWN_BLOCK_FROM, 256 * 1024);
            _ = SetOption(MOST_POOLS, 2);
            // Where the processor draws, each picture takes some megabytes and gives them back: to fetch them from the system every time takes longer than to draw.
            _ = SetOption(KEPT_IDLE, 16 * 1024 * 1024);
        }
        catch (EntryPointNotFoundException)
        {
            // Other libraries than the usual one have no such pools.
        }
    }

    /// <summary>Gives back what lies idle between the small blocks: compiling shaders leaves a hundred megabytes of them.</summary>
    internal static void Trim()
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            _ = Trim(0);
        }
        catch (EntryPointNotFoundException)
        {
        }
    }

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int Trim(nint rest);

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);
}

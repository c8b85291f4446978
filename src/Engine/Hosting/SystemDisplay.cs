using System.Runtime.InteropServices;

namespace Tumblebox.Engine;

/// <summary>
/// The screen that windows open on. The drawing library crashes where there is none, so it has to be asked for before.
/// </summary>
static partial class SystemDisplay
{
    internal static bool exists
    {
        get
        {
            if (!OperatingSystem.IsLinux())
                return true;
            var display = Open();
            if (display != 0)
                Close(display);
            return display != 0 && NativeLibrary.TryLoad("libGL.so.1", out _);
        }
    }

    /// <summary>A connection of our own to the X server; 0 when there is none.</summary>
    internal static nint Open()
    {
        try
        {
            return XOpenDisplay(0);
        }
        catch (DllNotFoundException)
        {
            return 0;
        }
    }

    internal static void Close(nint display) => _ = XCloseDisplay(display);

    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport("libX11.so.6")]
    private static partial int XCloseDisplay(nint display);
}

using System.Runtime.InteropServices;

namespace Tumblebox.Engine;

/// <summary>
/// Counts clicks of the left mouse button as the X server reports them. The drawing library only tells whether the button is
/// down when it looks, so it misses clicks that are shorter than the time between two looks; programs that play the game make
/// such clicks. Other systems have no witness, and need none for fingers.
/// </summary>
sealed unsafe partial class ClickWitness : IDisposable
{
    const int ALL_MASTER_DEVICES = 1;
    const int GENERIC_EVENT = 35;
    const int RAW_PRESS = 15;
    const int RAW_RELEASE = 16;
    const int LEFT_BUTTON = 1;

    [StructLayout(LayoutKind.Sequential)]
    struct EventMask
    {
        public int device;
        public int length;
        public byte* mask;
    }

    /// <summary>An event that carries its data elsewhere.</summary>
    [StructLayout(LayoutKind.Sequential, Size = 192)]
    struct Event
    {
        public int type;
        public nuint serial;
        public int isSent;
        public nint display;
        public int extension;
        public int kind;
        public uint cookie;
        public nint data;
    }

    [StructLayout(LayoutKind.Sequential)]
    struct RawEvent
    {
        public int type;
        public nuint serial;
        public int isSent;
        public nint display;
        public int extension;
        public int kind;
        public nuint time;
        public int device;
        public int source;
        public int button;
    }

    readonly nint m_display;
    readonly int m_extension;

    ClickWitness(nint display, int extension) => (m_display, m_extension) = (display, extension);

    /// <summary>Presses since the start.</summary>
    public int presses { get; private set; }
    public bool isDown { get; private set; }

    /// <summary>Null where there is no such server.</summary>
    public static ClickWitness? Create()
    {
        if (!OperatingSystem.IsLinux())
            return null;
        try
        {
            var display = SystemDisplay.Open();
            if (display == 0)
                return null;
            var (major, minor) = (2, 2);
            if (XQueryExtension(display, "XInputExtension", out var extension, out _, out _) == 0 || XIQueryVersion(display, ref major, ref minor) != 0)
            {
                SystemDisplay.Close(display);
                return null;
            }
            var bits = stackalloc byte[4] { 0, 1 << (RAW_PRESS - 8), 1 << (RAW_RELEASE - 16), 0 };
            var mask = new EventMask { device = ALL_MASTER_DEVICES, length = 4, mask = bits };
            _ = XISelectEvents(display, XDefaultRootWindow(display), &mask, 1);
            _ = XFlush(display);
            return new(display, extension);
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException)
        {
            return null;
        }
    }

    public void Look()
    {
        while (XPending(m_display) > 0)
        {
            Event happened;
            _ = XNextEvent(m_display, &happened);
            if (happened.type != GENERIC_EVENT || happened.extension != m_extension || XGetEventData(m_display, &happened) == 0)
                continue;
            if (((RawEvent*)happened.data)->button == LEFT_BUTTON)
            {
                isDown = happened.kind == RAW_PRESS;
                presses += isDown ? 1 : 0;
            }
            XFreeEventData(m_display, &happened);
        }
    }

    public void Dispose() => SystemDisplay.Close(m_display);

    [LibraryImport("libX11.so.6")]
    private static partial nint XDefaultRootWindow(nint display);

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int XQueryExtension(nint display, string name, out int extension, out int firstEvent, out int firstError);

    [LibraryImport("libX11.so.6")]
    private static partial int XFlush(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XPending(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XNextEvent(nint display, Event* happened);

    [LibraryImport("libX11.so.6")]
    private static partial int XGetEventData(nint display, Event* happened);

    [LibraryImport("libX11.so.6")]
    private static partial void XFreeEventData(nint display, Event* happened);

    [LibraryImport("libXi.so.6")]
    private static partial int XIQueryVersion(nint display, ref int major, ref int minor);

    [LibraryImport("libXi.so.6")]
    private static partial int XISelectEvents(nint display, nint window, EventMask* masks, int count);
}

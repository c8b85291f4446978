using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Tumblebox.Engine;

/// <summary>What Linux's sound libraries must be told before a device is opened.</summary>
static unsafe partial class LinuxSound
{
    // By itself the buffer holds less than 20, and a busy processor tears holes into the music. Much more would lag behind the picture.
    const string BUFFER_IN_MILLISECONDS = "40";

    internal static void Prepare()
    {
        if (!OperatingSystem.IsLinux())
            return;
        // The runtime's own call changes only its copy of the environment.
        _ = SetEnvironment("PULSE_LATENCY_MSEC", BUFFER_IN_MILLISECONDS, overwrite: 0);
        try
        {
            _ = SetErrorHandler(&Ignore);
        }
        catch (DllNotFoundException)
        {
            // Nobody there to complain.
        }
    }

    /// <summary>ALSA prints dozens of lines where there is no device. That there is none, the drawing library says in one.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Ignore(byte* file, int line, byte* function, int error, byte* format) { }

    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetEnvironment(string name, string value, int overwrite);

    [LibraryImport("libasound.so.2", EntryPoint = "snd_lib_error_set_handler")]
    private static partial int SetErrorHandler(delegate* unmanaged[Cdecl]<byte*, int, byte*, int, byte*, void> handler);
}

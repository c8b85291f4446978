using System.Diagnostics;

namespace Tumblebox.Workshop;

/// <summary>Sounds and music have a kit of their own beside this program, written in Python for its numerics.</summary>
static class SoundKit
{
    public static int Make()
    {
        using var kit = Process.Start("python3", [Path.Combine(Assets.PathOf("."), "..", "workshop", "sound", "make.py")]);
        kit.WaitForExit();
        return kit.ExitCode;
    }
}

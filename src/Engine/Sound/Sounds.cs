using Raylib_cs;

namespace Tumblebox.Engine;

/// <summary>The sound device.</summary>
public static class Sounds
{
    // Enough for music to play on through a frame that takes half a second.
    const int MUSIC_BUFFER = 16384;

    static List<AudioSource>? m_playing;

    /// <summary>False without a window, and on machines that can't make a sound.</summary>
    internal static bool hasDevice { get; private set; }

    internal static void Open()
    {
        LinuxSound.Prepare();
        Raylib.InitAudioDevice();
        hasDevice = Raylib.IsAudioDeviceReady();
        if (hasDevice)
            Raylib.SetAudioStreamBufferSizeDefault(MUSIC_BUFFER);
    }

    /// <summary>While the game is away, nothing is heard of it.</summary>
    internal static void SetPaused(bool isPaused)
    {
        if (hasDevice)
            Raylib.SetMasterVolume(isPaused ? 0 : 1);
    }

    internal static void Close()
    {
        if (hasDevice)
            Raylib.CloseAudioDevice();
        hasDevice = false;
    }

    internal static void Add(AudioSource source)
    {
        m_playing ??= [];
        if (!m_playing.Contains(source))
            m_playing.Add(source);
    }

    internal static void Update() => m_playing?.RemoveAll(static s => !s.Advance());
}

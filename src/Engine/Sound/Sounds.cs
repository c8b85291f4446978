using Raylib_cs;

namespace Tumblebox.Engine;

/// <summary>The sound device.</summary>
public static class Sounds
{
    // Enough for music to play on through a frame of 0.7 seconds, as slow machines have when the screen changes.
    const int MUSIC_BUFFER = 32768;

    /// <summary>A sound server that doesn't answer must not keep the window black: the game begins in silence.</summary>
    static readonly TimeSpan PATIENCE = TimeSpan.FromSeconds(1);

    // Kept as what is missing from 1, so that the field's default means full volume.
    static float m_silence;
    static bool m_isPaused;
    static List<AudioSource>? m_playing;
    static Task? m_opening;

    /// <summary>Of everything, 0 to 1.</summary>
    public static float volume
    {
        get => 1 - m_silence;
        set
        {
            m_silence = 1 - Maths.Clamp01(value);
            ApplyVolume();
        }
    }

    /// <summary>False without a window, and on machines that can't make a sound.</summary>
    internal static bool hasDevice { get; private set; }

    internal static void Open()
    {
        LinuxSound.Prepare();
        SeekDevice();
        m_opening!.Wait(PATIENCE);
        TakeDevice();
    }

    /// <summary>Where there was no device, headphones may have been plugged in since.</summary>
    internal static void SeekDevice()
    {
        if (!hasDevice)
            m_opening ??= Task.Run(Raylib.InitAudioDevice);
    }

    static void TakeDevice()
    {
        if (m_opening is not { IsCompleted: true })
            return;
        m_opening = null;
        hasDevice = Raylib.IsAudioDeviceReady();
        if (!hasDevice)
            return;
        Raylib.SetAudioStreamBufferSizeDefault(MUSIC_BUFFER);
        ApplyVolume();
    }

    /// <summary>While the game is away, nothing is heard of it.</summary>
    internal static void SetPaused(bool isPaused)
    {
        m_isPaused = isPaused;
        ApplyVolume();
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

    internal static void Update()
    {
        TakeDevice();
        m_playing?.RemoveAll(static s => !s.Advance());
    }

    static void ApplyVolume()
    {
        if (hasDevice)
            Raylib.SetMasterVolume(m_isPaused ? 0 : volume);
    }
}

namespace Tumblebox.Engine;

/// <summary>The sound device.</summary>
public static class Sounds
{
    static float m_silence;

    /// <summary>Of everything, 0 to 1.</summary>
    public static float volume
    {
        get => 1 - m_silence;
        set => m_silence = 1 - Math.Clamp(value, 0, 1);
    }

    internal static void Update() { }
}

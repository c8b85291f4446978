using System.Diagnostics;

namespace Tumblebox.Engine;

/// <summary>
/// Time as the game feels it. Scaled time drives the level and stands still at scale 0; unscaled time drives screens,
/// popups and music.
/// </summary>
public static class Time
{
    /// <summary>The length of a physics step: never tied to the display, or a fling would feel different on another one.</summary>
    public const float STEP = 0.02f;

    const int MOST_STEPS = 5;
    const double LONGEST_FRAME = 0.25;

    static readonly long PROCESS_START = Stopwatch.GetTimestamp();

    static double m_now;
    static double m_unscaledNow;

    // Kept as what is missing from 1, so that the field's default means normal speed.
    static double m_slowness;
    static double m_unstepped;
    static double m_virtualSinceStart;

    /// <summary>Scaled seconds since the last frame; inside a physics step the step's length.</summary>
    public static float delta { get; private set; }
    public static float unscaledDelta { get; private set; }

    /// <summary>Scaled seconds since the start, fine enough for days.</summary>
    public static double now => m_now;
    public static double unscaledNow => m_unscaledNow;

    /// <summary>How fast scaled time runs; 0 stops it.</summary>
    public static float scale
    {
        get => (float)(1 - m_slowness);
        set => m_slowness = 1 - Math.Max(0, value);
    }

    /// <summary>Frames since the start.</summary>
    public static int frame { get; private set; }

    /// <summary>How far the drawing is between the last two physics steps, 0 to 1.</summary>
    public static float blend { get; private set; }

    /// <summary>Seconds since the process began, whatever the wall clock does. Moves within a frame.</summary>
    public static double sinceStart => isVirtual ? m_virtualSinceStart : Stopwatch.GetElapsedTime(PROCESS_START).TotalSeconds;

    /// <summary>Without a window time is what the host says, not what passes.</summary>
    internal static bool isVirtual { get; set; }

    /// <summary>Begins a frame; answers how many physics steps it holds.</summary>
    internal static int BeginFrame(double seconds)
    {
        m_virtualSinceStart += seconds;
        seconds = Math.Min(seconds, LONGEST_FRAME);
        frame++;
        unscaledDelta = (float)seconds;
        m_unscaledNow += seconds;
        delta = App.foreground == null ? (float)(seconds * (1 - m_slowness)) : 0;
        m_now += delta;
        m_unstepped += delta;
        // A little less than a step counts as one, or rounding would make frames of 0.02 s skip steps.
        var steps = (int)Math.Floor(m_unstepped / STEP + 1e-4);
        m_unstepped = steps > MOST_STEPS ? 0 : Math.Max(0, m_unstepped - steps * (double)STEP);
        blend = Math.Clamp((float)(m_unstepped / STEP), 0, 1);
        return Math.Min(steps, MOST_STEPS);
    }

    /// <summary>Runs something with <see cref="delta"/> being the step's length.</summary>
    internal static void InStep(Action step)
    {
        var frameDelta = delta;
        delta = STEP;
        step();
        delta = frameDelta;
    }
}

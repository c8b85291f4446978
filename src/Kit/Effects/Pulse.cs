namespace Tumblebox;

/// <summary>Values that go from a minimum to a maximum and back. The caller keeps the time.</summary>
public static class Pulse
{
    public enum Type { LINEAR, QUADRATIC, CUBIC, SINE, SINE_CLIPPED, BLIP_EARLY, BLIP_LATE }
    public enum Mode { CLAMP, LOOP, PING_PONG }

    /// <param name="param">How long SINE_CLIPPED stays at its ends.</param>
    public static float Apply(float min, float max, float currentTime, float cycleTime, Type type = Type.SINE, Mode mode = Mode.CLAMP, float param = 1)
    {
        if (cycleTime == 0)
            return min;
        var p = GetPhase(currentTime / cycleTime, mode);
        switch (type)
        {
            case Type.LINEAR:
                return p < 0.5f ? min + (max - min) * Maths.Clamp01(2 * p) : max - (max - min) * Maths.Clamp01(2 * p - 1);
            case Type.QUADRATIC:
                return UpAndDown(Easing.Type.IN_OUT_QUADRATIC);
            case Type.CUBIC:
                return UpAndDown(Easing.Type.IN_OUT_CUBIC);
            case Type.SINE:
                return min + (max - min) * Wave(p);
            case Type.SINE_CLIPPED:
                var more = (max - min) * param;
                var value = min - more + (max - min + 2 * more) * Wave(p);
                return Math.Clamp(value, Math.Min(min, max), Math.Max(min, max));
            case Type.BLIP_EARLY:
                return min + (max - min) * Wave(Easing.Apply(0, 1, p, 1, Easing.Type.OUT_QUADRATIC));
            case Type.BLIP_LATE:
                return min + (max - min) * Wave(Easing.Apply(0, 1, p, 1, Easing.Type.IN_QUADRATIC));
            default:
                return 0;
        }

        float UpAndDown(Easing.Type easing) => p < 0.5f ? Easing.Apply(min, max, 2 * p, 1, easing) : Easing.Apply(max, min, 2 * p - 1, 1, easing);
    }

    public static Vector3 Apply(Vector3 min, Vector3 max, float currentTime, float cycleTime, Type type = Type.LINEAR, Mode mode = Mode.CLAMP, float param = 1) => new(
        Apply(min.X, max.X, currentTime, cycleTime, type, mode, param),
        Apply(min.Y, max.Y, currentTime, cycleTime, type, mode, param),
        Apply(min.Z, max.Z, currentTime, cycleTime, type, mode, param));

    public static Quaternion Apply(Quaternion min, Quaternion max, float currentTime, float cycleTime, Type type = Type.LINEAR, Mode mode = Mode.CLAMP, float param = 1) =>
        Maths.Slerp(min, max, Apply(0, 1, currentTime, cycleTime, type, mode, param));

    public static Color Apply(Color min, Color max, float currentTime, float cycleTime, Type type = Type.LINEAR, Mode mode = Mode.CLAMP, float param = 1) =>
        Color.Lerp(min, max, Apply(0, 1, currentTime, cycleTime, type, mode, param));

    /// <summary>Degrees, by the shorter way round; the result may lie outside 0 to 360.</summary>
    public static float ApplyAngle(float min, float max, float currentTime, float cycleTime, Type type = Type.LINEAR, Mode mode = Mode.CLAMP, float param = 1) =>
        min + Maths.DeltaAngle(min, max) * Maths.Clamp01(Apply(0, 1, currentTime, cycleTime, type, mode, param));

    static float GetPhase(float t, Mode mode) => mode switch
    {
        Mode.CLAMP => Maths.Clamp01(t),
        Mode.LOOP => t % 1,
        Mode.PING_PONG => t % 2 is > 1 and var back ? 2 - back : t % 2,
        _ => 0,
    };

    /// <summary>0 at both ends, 1 in the middle.</summary>
    static float Wave(float x) => 0.5f - MathF.Cos(MathF.Tau * x) / 2;
}

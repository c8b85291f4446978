namespace Tumblebox;

/// <summary>How animations get from one value to another. Every one of them goes through these curves.</summary>
public static class Easing
{
    /// <summary>Stored by number in animations: keep the order.</summary>
    public enum Type
    {
        IN_QUADRATIC,
        OUT_QUADRATIC,
        IN_OUT_QUADRATIC,
        IN_CUBIC,
        OUT_CUBIC,
        IN_OUT_CUBIC,
        IN_SINE,
        OUT_SINE,
        IN_OUT_SINE,
        IN_EXPONENTIAL,
        OUT_EXPONENTIAL,
        IN_OUT_EXPONENTIAL,
        IN_CIRCULAR,
        OUT_CIRCULAR,
        IN_OUT_CIRCULAR,
        IN_ELASTIC,
        OUT_ELASTIC,
        IN_OUT_ELASTIC,
        IN_BACK,
        OUT_BACK,
        IN_OUT_BACK,
        IN_BOUNCE,
        OUT_BOUNCE,
        IN_OUT_BOUNCE,
        LINEAR,
    }

    const float HALF_PI = MathF.PI / 2;
    const float OVERSHOOT = 1.70158f;

    /// <param name="param">Scales the overshoot of the back curves, the period of the elastic ones and the height of the bounces.</param>
    public static float Apply(float start, float end, float currentTime, float totalTime, Type type = Type.LINEAR, float param = 1)
    {
        if (totalTime == 0)
            return end;
        if (currentTime <= 0)
            return start;
        if (currentTime >= totalTime)
            return end;
        var c = end - start;
        var t = currentTime / totalTime;
        var u = currentTime / (totalTime / 2); // 0 to 2: the in-out curves are made of two halves
        var v = u - 2;
        switch (type)
        {
            case Type.IN_QUADRATIC:
                return start + c * t * t;
            case Type.OUT_QUADRATIC:
                return start - c * t * (t - 2);
            case Type.IN_OUT_QUADRATIC:
                return u < 1 ? start + c / 2 * u * u : start - c / 2 * ((u - 1) * (u - 3) - 1);
            case Type.IN_CUBIC:
                return start + c * t * t * t;
            case Type.OUT_CUBIC:
                return start + c * ((t - 1) * (t - 1) * (t - 1) + 1);
            case Type.IN_OUT_CUBIC:
                return u < 1 ? start + c / 2 * u * u * u : start + c / 2 * (v * v * v + 2);
            case Type.IN_SINE:
                return start + c * (1 - MathF.Cos(t * HALF_PI));
            case Type.OUT_SINE:
                return start + c * MathF.Sin(t * HALF_PI);
            case Type.IN_OUT_SINE:
                return start + c / 2 * (1 - MathF.Cos(t * MathF.PI));
            case Type.IN_EXPONENTIAL:
                return start + c * MathF.Pow(2, 10 * (t - 1));
            case Type.OUT_EXPONENTIAL:
                return start + c * (1 - MathF.Pow(2, -10 * t));
            case Type.IN_OUT_EXPONENTIAL:
                return u < 1 ? start + c / 2 * MathF.Pow(2, 10 * (u - 1)) : start + c / 2 * (2 - MathF.Pow(2, -10 * (u - 1)));
            case Type.IN_CIRCULAR:
                return start + c * (1 - MathF.Sqrt(1 - t * t));
            case Type.OUT_CIRCULAR:
                return start + c * MathF.Sqrt(1 - (t - 1) * (t - 1));
            case Type.IN_OUT_CIRCULAR:
                return u < 1 ? start + c / 2 * (1 - MathF.Sqrt(1 - u * u)) : start + c / 2 * (MathF.Sqrt(1 - v * v) + 1);
            case Type.IN_ELASTIC:
                return start - c * MathF.Pow(2, 10 * (t - 1)) * Swing(t - 1, totalTime, 0.3f * totalTime * param);
            case Type.OUT_ELASTIC:
                return end + c * MathF.Pow(2, -10 * t) * Swing(t, totalTime, 0.3f * totalTime * param);
            case Type.IN_OUT_ELASTIC:
                var swing = Swing(u - 1, totalTime, 0.45f * totalTime * param);
                return u < 1 ? start - c / 2 * MathF.Pow(2, 10 * (u - 1)) * swing : end + c / 2 * MathF.Pow(2, -10 * (u - 1)) * swing;
            case Type.IN_BACK:
                var b = OVERSHOOT * param;
                return start + c * t * t * ((b + 1) * t - b);
            case Type.OUT_BACK:
                b = OVERSHOOT * param;
                return start + c * ((t - 1) * (t - 1) * ((b + 1) * (t - 1) + b) + 1);
            case Type.IN_OUT_BACK:
                b = OVERSHOOT * param * 1.525f;
                return u < 1 ? start + c / 2 * u * u * ((b + 1) * u - b) : start + c / 2 * (v * v * ((b + 1) * v + b) + 2);
            case Type.IN_BOUNCE:
                return end - Apply(0, c, totalTime - currentTime, totalTime, Type.OUT_BOUNCE, param);
            case Type.OUT_BOUNCE:
                return start + c * Bounce(t, 7.5625f * param);
            case Type.IN_OUT_BOUNCE:
                return currentTime < totalTime / 2
                    ? start + Apply(0, c, currentTime * 2, totalTime, Type.IN_BOUNCE, param) / 2
                    : start + c / 2 + Apply(0, c, currentTime * 2 - totalTime, totalTime, Type.OUT_BOUNCE, param) / 2;
            case Type.LINEAR:
                return start + c * t;
            default:
                return 0;
        }
    }

    public static Vector3 Apply(Vector3 start, Vector3 end, float currentTime, float totalTime, Type type = Type.LINEAR, float param = 1) => new(
        Apply(start.X, end.X, currentTime, totalTime, type, param),
        Apply(start.Y, end.Y, currentTime, totalTime, type, param),
        Apply(start.Z, end.Z, currentTime, totalTime, type, param));

    /// <summary>Never turns past the end, whatever the curve.</summary>
    public static Quaternion Apply(Quaternion start, Quaternion end, float currentTime, float totalTime, Type type = Type.LINEAR, float param = 1) =>
        Maths.Slerp(start, end, Apply(0, 1, currentTime, totalTime, type, param));

    /// <summary>Never leaves the colours between the two.</summary>
    public static Color Apply(Color start, Color end, float currentTime, float totalTime, Type type = Type.LINEAR, float param = 1) =>
        Color.Lerp(start, end, Apply(0, 1, currentTime, totalTime, type, param));

    /// <summary>Turns the short way round; the result may lie outside 0 to 360 degrees.</summary>
    public static float ApplyAngle(float start, float end, float currentTime, float totalTime, Type type = Type.LINEAR, float param = 1) =>
        start + Maths.DeltaAngle(start, end) * Maths.Clamp01(Apply(0, 1, currentTime, totalTime, type, param));

    static float Swing(float t, float totalTime, float period) => MathF.Sin((t * totalTime - period / 4) * MathF.Tau / period);

    static float Bounce(float t, float height) => t switch
    {
        < 1 / 2.75f => height * t * t,
        < 2 / 2.75f => height * (t - 1.5f / 2.75f) * (t - 1.5f / 2.75f) + 0.75f,
        < 2.5f / 2.75f => height * (t - 2.25f / 2.75f) * (t - 2.25f / 2.75f) + 0.9375f,
        _ => height * (t - 2.625f / 2.75f) * (t - 2.625f / 2.75f) + 0.984375f,
    };
}

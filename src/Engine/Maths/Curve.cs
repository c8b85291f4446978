namespace Tumblebox.Engine;

/// <summary>A smooth line through keys; it goes on flat before the first and after the last.</summary>
public sealed class Curve(params Curve.Key[] keys)
{
    /// <param name="inSlope">How steeply the line arrives.</param>
    /// <param name="outSlope">How steeply it leaves.</param>
    public readonly record struct Key(float time, float value, float inSlope = 0, float outSlope = 0);

    public IReadOnlyList<Key> keys { get; } = keys;

    /// <summary>The last key's time.</summary>
    public float length => keys.Count == 0 ? 0 : keys[^1].time;

    public static Curve Linear(float fromTime, float fromValue, float toTime, float toValue)
    {
        var slope = (toValue - fromValue) / (toTime - fromTime);
        return new(new(fromTime, fromValue, slope, slope), new(toTime, toValue, slope, slope));
    }

    public float Evaluate(float time)
    {
        if (keys.Count == 0)
            return 0;
        if (time <= keys[0].time)
            return keys[0].value;
        for (var i = 1; i < keys.Count; i++)
        {
            var (a, b) = (keys[i - 1], keys[i]);
            if (time > b.time)
                continue;
            var span = b.time - a.time;
            var t = span == 0 ? 1 : (time - a.time) / span;
            var (t2, t3) = (t * t, t * t * t);
            return (2 * t3 - 3 * t2 + 1) * a.value + (t3 - 2 * t2 + t) * span * a.outSlope + (3 * t2 - 2 * t3) * b.value + (t3 - t2) * span * b.inSlope;
        }
        return keys[^1].value;
    }
}

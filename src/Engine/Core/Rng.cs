using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>
/// The game's one source of chance. Its state can be kept and put back, so that what was drawn can be drawn again.
/// </summary>
public static class Rng
{
    /// <summary>Where the sequence stands.</summary>
    public readonly record struct State(ulong a, ulong b);

    static ulong m_a;
    static ulong m_b;

    public static State state
    {
        get
        {
            EnsureSeed();
            return new(m_a, m_b);
        }
        set => (m_a, m_b) = (value.a, value.b);
    }

    /// <summary>0 to 1, both possible.</summary>
    public static float value => (Next() >> 40) / (float)0xFFFFFF;

    public static void Seed(int seed)
    {
        var x = unchecked((ulong)seed);
        m_a = Scramble(ref x);
        m_b = Scramble(ref x);
    }

    /// <summary>A whole number from <paramref name="min"/> up to, but not including, <paramref name="max"/>.</summary>
    public static int Range(int min, int max)
    {
        if (max <= min)
            return min;
        var count = (ulong)((long)max - min);
        return (int)(min + (long)Math.BigMul(Next(), count, out _));
    }

    /// <summary>From <paramref name="min"/> to <paramref name="max"/>, both possible.</summary>
    public static float Range(float min, float max) => min + (max - min) * value;

    /// <summary>Any direction, all equally likely.</summary>
    public static Vector3 direction
    {
        get
        {
            var z = Range(-1f, 1f);
            var (sin, cos) = MathF.SinCos(Range(0f, MathF.Tau));
            var r = MathF.Sqrt(MathF.Max(0, 1 - z * z));
            return new(r * cos, r * sin, z);
        }
    }

    public static Vector3 insideSphere => direction * MathF.Cbrt(value);

    /// <summary>Any rotation, all equally likely.</summary>
    public static Quaternion rotation
    {
        get
        {
            var share = value;
            var (sinA, cosA) = MathF.SinCos(Range(0f, MathF.Tau));
            var (sinB, cosB) = MathF.SinCos(Range(0f, MathF.Tau));
            var (a, b) = (MathF.Sqrt(1 - share), MathF.Sqrt(share));
            return new(a * sinA, a * cosA, b * sinB, b * cosB);
        }
    }

    static ulong Next()
    {
        EnsureSeed();
        var (a, b) = (m_a, m_b);
        var result = BitOperations.RotateLeft(a + b, 17) + a;
        b ^= a;
        m_a = BitOperations.RotateLeft(a, 49) ^ b ^ (b << 21);
        m_b = BitOperations.RotateLeft(b, 28);
        return result;
    }

    static void EnsureSeed()
    {
        if ((m_a | m_b) == 0)
            Seed(Environment.TickCount ^ Environment.ProcessId << 16);
    }

    static ulong Scramble(ref ulong x)
    {
        x += 0x9E3779B97F4A7C15;
        var z = x;
        z = (z ^ (z >> 30)) * 0xBF58476D1CE4E5B9;
        z = (z ^ (z >> 27)) * 0x94D049BB133111EB;
        return z ^ (z >> 31);
    }
}

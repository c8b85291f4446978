using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>A value that a track passes, and how it gets there.</summary>
/// <param name="time">0 to 1 along the track.</param>
readonly record struct AnimationKey(float time, Vector4 value, AnimationKey.Approach approach)
{
    internal enum Approach
    {
        SMOOTH,
        LINEAR,

        /// <summary>Faster and faster.</summary>
        IN,

        /// <summary>Slower and slower.</summary>
        OUT,

        /// <summary>Not at all before the key's time.</summary>
        JUMP,
    }

    internal static Vector4 Evaluate(AnimationKey[] keys, float time)
    {
        for (var i = 0; i < keys.Length; i++)
        {
            var key = keys[i];
            if (time > key.time)
                continue;
            if (i == 0 || time == key.time)
                return key.value;
            var before = keys[i - 1];
            return Vector4.Lerp(before.value, key.value, Ease(key.approach, (time - before.time) / (key.time - before.time)));
        }
        return keys[^1].value;
    }

    static float Ease(Approach approach, float t) => approach switch
    {
        Approach.LINEAR => t,
        Approach.IN => t * t,
        Approach.OUT => t * (2 - t),
        Approach.JUMP => 0,
        _ => t * t * (3 - 2 * t),
    };
}

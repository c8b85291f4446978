namespace Tumblebox;

/// <summary>A sound as "SoundEffects.json" describes it: its recordings, one of which is taken by chance, and its tags.</summary>
public sealed class SoundEffectProperties(AudioClip?[] clips, List<SoundEffectTag> tags)
{
    public IReadOnlyList<SoundEffectTag> tags { get; } = tags;

    /// <summary>Null for an empty slot: some sounds are not to be heard every time.</summary>
    public AudioClip? clip => clips.Length == 0 ? null : clips[Rng.Range(0, clips.Length)];

    /// <summary>Seconds of the longest recording.</summary>
    public float length { get; } = clips.Max(static clip => clip?.length) ?? 0;
}

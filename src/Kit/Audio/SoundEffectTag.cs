namespace Tumblebox;

/// <summary>What several sounds have in common, and how many of them may be heard at once.</summary>
public sealed class SoundEffectTag(int limit)
{
    const int UNLIMITED = -1;

    public int limit { get; } = limit < 1 ? UNLIMITED : limit;
    public int count { get; private set; }
    public bool isFull => limit != UNLIMITED && count >= limit;

    public void Add() => count++;
    public void Remove() => count = Math.Max(0, count - 1);
    public void Reset() => count = 0;
}

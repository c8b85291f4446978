using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>What an <see cref="Animator"/> can do, as a file in "Animations/" describes it. Shared by all that use it.</summary>
public sealed class AnimationMachine
{
    /// <summary>Of one property of one object; several tracks may move the same.</summary>
    internal sealed record Track(int target, float at, float length, int repeat, bool isBackwards, AnimationKey[] keys);

    /// <summary>Calls a method of the animated object's components.</summary>
    internal sealed record Moment(float at, string method, string? value);

    /// <param name="next">What follows by itself at the end; null when nothing does.</param>
    /// <param name="trigger">What leads here from any other state.</param>
    /// <param name="after">The only state from which the trigger leads here, once that is over; null for any.</param>
    internal sealed record State(string name, string clip, float length, bool loops, string? next, string? trigger, string? after, Track[] tracks, Moment[] moments)
    {
        /// <summary>From then on nothing moves any more.</summary>
        internal float stillAfter { get; } = loops ? float.PositiveInfinity : tracks.Length == 0 ? 0 : tracks.Max(t => t.at + t.length);
    }

    internal AnimationMachine(IReadOnlyList<State> states, AnimationTarget[] targets, IReadOnlyList<string> faults)
    {
        this.states = states;
        this.targets = targets;
        this.faults = faults;
        clips = [.. states.Select(s => s.clip).Distinct()];
    }

    /// <summary>The first one is played when the object is switched on.</summary>
    internal IReadOnlyList<State> states { get; }
    internal AnimationTarget[] targets { get; }
    internal IReadOnlyList<string> clips { get; }

    /// <summary>What is wrong in its file, each with the line. The rest works.</summary>
    public IReadOnlyList<string> faults { get; }

    internal int Find(string state)
    {
        for (var i = 0; i < states.Count; i++)
        {
            if (states[i].name == state)
                return i;
        }
        return -1;
    }

    /// <summary>Adds up what a state's tracks say at some time.</summary>
    /// <param name="values">One for each target; those that the state moves are written.</param>
    internal void Evaluate(State state, float seconds, Span<Vector4> values, Span<bool> isMoved)
    {
        foreach (var track in state.tracks)
        {
            var kind = targets[track.target].kind;
            var value = AnimationKey.Evaluate(track.keys, ShareOf(track, seconds));
            ref var sum = ref values[track.target];
            if (!isMoved[track.target])
                sum = value;
            else if (kind is AnimationTarget.Kind.POSITION or AnimationTarget.Kind.ROTATION or AnimationTarget.Kind.SIZE)
                sum += value;
            else if (kind is AnimationTarget.Kind.SCALE or AnimationTarget.Kind.OPACITY)
                sum *= value;
            else if (seconds >= track.at)
                sum = value;
            isMoved[track.target] = true;
        }
    }

    /// <summary>How far a track is, 0 to 1. It shows its beginning before it begins, and stays at its end.</summary>
    static float ShareOf(Track track, float seconds)
    {
        var share = track.length <= 0 ? seconds >= track.at ? 1 : 0 : Math.Clamp((seconds - track.at) / track.length, 0, 1);
        if (track.repeat > 1 && share < 1)
            share = share * track.repeat % 1;
        return track.isBackwards ? 1 - share : share;
    }
}

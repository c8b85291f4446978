namespace Tumblebox.Workshop;

/// <summary>A player who sits down at a level, and how long it took.</summary>
/// <param name="seed">Of the heap.</param>
sealed record Trial(int number, Level.Difficulty difficulty, Speed speed, int seed)
{
    /// <summary>The clock never ends a trial: how long a level takes says more than that it was lost.</summary>
    const float MOST_SECONDS = 400;

    public override string ToString() => $"{number} {difficulty} {speed} {seed}";

    public static Trial Parse(string text)
    {
        var parts = text.Split(' ');
        return new(ToNumber(parts[0]), Enum.Parse<Level.Difficulty>(parts[1]), Enum.Parse<Speed>(parts[2]), ToNumber(parts[3]));

        static int ToNumber(string part) => int.Parse(part);
    }

    /// <summary>Seconds that were won on the way count as not needed.</summary>
    public Outcome Run(HeadlessHost host)
    {
        var props = LevelShop.Read(number, difficulty).Clone();
        var clock = Outcome.GetClock(props);
        props.duration = MOST_SECONDS;
        props.segmentationOverrides = null;
        Rng.Seed(seed);
        var level = PlayRoom.Begin(number, difficulty, props);
        new Player(host, level, speed).Play(MOST_SECONDS);
        if (host.errors.Count > 0)
            throw new InvalidOperationException($"{this}: {string.Join("; ", host.errors)}");
        return new(level.state is Level.State.OUTRO or Level.State.VICTORY ? level.duration - level.timeRemaining : MOST_SECONDS, clock);
    }
}

namespace Tumblebox.Overnight;

/// <summary>They know what a level is about, and bring it forward, carelessly. Whatever they do, it can still be won, and everybody counts the same.</summary>
abstract class Hands
{
    /// <summary>Seconds of play: by then every flight, booster and element has let go of what it had.</summary>
    const float LONGEST_HOLD = 20;

    protected readonly HeadlessHost m_host;
    protected readonly Random m_random;
    readonly Dictionary<Component, double> m_held = [];

    /// <param name="kind">Of the level.</param>
    protected Hands(string kind, HeadlessHost host, Random random)
    {
        (m_host, m_random) = (host, random);
        var analytics = Scene.Find<AnalyticsManager>()!;
        new SceneObject("Reports", analytics.transform).Add<Listener>().onEnded = report =>
        {
            Tally.Count($"{kind}: {report["levelResult"]}");
            CheckReport(report);
        };
        analytics.Init();
    }

    public abstract object state { get; }
    public abstract float timeRemaining { get; }

    /// <summary>False when they would rather tap a button.</summary>
    public abstract bool TakeSomething();

    public abstract void Check();

    protected abstract void CheckReport(Dictionary<string, object?> report);

    public static void Expect(bool isSo, string otherwise)
    {
        if (!isSo)
            throw new InvalidOperationException($"Level {Profile.progress.level + 1}: {otherwise}");
    }

    /// <param name="held">All that the player needs and can't take now.</param>
    protected void ExpectRelease(IReadOnlyCollection<Component> held)
    {
        foreach (var free in m_held.Keys.Except(held).ToArray())
            m_held.Remove(free);
        foreach (var one in held)
        {
            if (!m_held.TryAdd(one, Time.now))
                Expect(Time.now - m_held[one] < LONGEST_HOLD, $"{one.name} can't be taken any more.");
        }
    }

    sealed class Listener : AnalyticsLoggerBase
    {
        public Action<Dictionary<string, object?>> onEnded = null!;

        public override void ReportEvent(string userID, string sessionID, DateTime timestamp, string eventID, Dictionary<string, object?>? parameters)
        {
            if (eventID is "levelEnded" or "holidayLevelEnded" or "miniGameEnded")
                onEnded(parameters!);
        }
    }
}

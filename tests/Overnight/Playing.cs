using Tumblebox.Tests;

namespace Tumblebox.Overnight;

/// <summary>
/// Quick and careless hands: from a level's first frame on they grab, fling and drop toys, whatever a lesson, a booster or a popup wants just then. The level
/// goes on until it is won, lost or left, and whatever they do, it can be won.
/// </summary>
static class Playing
{
    const double FRAME = 1 / 30.0;

    /// <summary>Of the game's seconds. By then the hands have tried all that can be taken, and all that is shown.</summary>
    const double LONGEST_STANDSTILL = 60;

    /// <summary>Who is slow buys more time again and again, and tries once more.</summary>
    const double LONGEST_VISIT = 1200;

    static readonly DateTime NEW_YEAR = new(2030, 1, 1, 12, 0, 0, DateTimeKind.Utc);

    public static void Try(Random random)
    {
        // Each day has its events.
        var host = new HeadlessHost { seed = random.Next(), dice = random, frameTime = FRAME, clock = NEW_YEAR.AddDays(random.Next(365)) };
        host.StartAt(60, static () => Profile.player.coins = 5000);
        if (!host.RunUntil(IsReady))
            throw new InvalidOperationException("The game doesn't come up.");
        var isHoliday = HolidayChallengeManager.status == HolidayChallengeManager.Status.ACTIVE;
        Play(host, random, random.Next(4) == 0 ? new ShelvesHands(host, random) : isHoliday && random.Next(2) == 0 ? HeapHands.BeginHoliday(host, random) : HeapHands.Begin(host, random));
    }

    /// <summary>Some toys are downloaded first, and the server tells what day it is.</summary>
    static bool IsReady() => Scene.Find<Loader>() == null && ScreenManager.currentScreenName == "mainScreen"
        && ItemManager.IsRemoteItesDownloaded() && HolidayChallengeManager.status != HolidayChallengeManager.Status.OFFLINE;

    static void Play(HeadlessHost host, Random random, Hands hands)
    {
        var (visitor, screen) = (new Visitor(host, random), ScreenManager.currentScreenName);
        // Escape and another window help out of much that nobody should need help with.
        var isRestless = random.Next(3) == 0;
        // Some are too slow to win.
        var longestPause = random.Next(4) == 0 ? 5 : 0.3;
        var (seen, since, begun) = (default((string, object, float)), 0.0, Time.sinceStart);
        host.RunFrames(2);
        while (ScreenManager.currentScreenName == screen && Time.sinceStart - begun < LONGEST_VISIT)
        {
            hands.Check();
            var now = (PopupManager.currentPopupName, hands.state, hands.timeRemaining);
            if (now != seen)
                (seen, since) = (now, Time.sinceStart);
            if (Time.sinceStart - since > LONGEST_STANDSTILL)
                throw new InvalidOperationException($"Level {Profile.progress.level + 1} stands still: {now}");
            if (isRestless && random.Next(30) == 0)
                host.Press(Key.ESCAPE);
            else if (isRestless && random.Next(30) == 0)
                LookAway(host, random);
            else if (isRestless && random.Next(10) == 0)
                Display.SetHeight(random.Next((int)Display.LEAST_HEIGHT, (int)Display.MOST_HEIGHT));
            else if (PopupManager.showing || !hands.TakeSomething())
                visitor.Tap(isLost: false);
            host.RunSeconds(random.NextDouble() * longestPause);
            visitor.Check();
        }
    }

    static void LookAway(HeadlessHost host, Random random)
    {
        HeadlessHost.Focus(false);
        host.RunSeconds(random.NextDouble() * 3);
        HeadlessHost.Focus(true);
    }
}

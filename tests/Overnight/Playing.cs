using Tumblebox.Tests;

namespace Tumblebox.Overnight;

/// <summary>
/// Quick and careless hands: from a level's first frame on they grab, fling and drop toys, whatever a lesson, a booster or a popup wants just then. The level
/// goes on until it is won, lost or left.
/// </summary>
static class Playing
{
    const double FRAME = 1 / 30.0;

    /// <summary>Of the game's seconds. By then the hands have tried all that can be taken, and all that is shown.</summary>
    const double LONGEST_STANDSTILL = 60;
    const double LONGEST_VISIT = 1800;

    static readonly Vector2 SCREEN = new(1080, 1920);

    public static void Try(Random random)
    {
        var host = new HeadlessHost { seed = random.Next(), dice = random, frameTime = FRAME };
        host.StartAt(60, static () => Profile.player.coins = 5000);
        if (!host.RunUntil(static () => Scene.Find<Loader>() == null && ScreenManager.currentScreenName == "mainScreen"))
            throw new InvalidOperationException("The game doesn't come up.");
        var lessons = TutorialManager.properties.Where(static lesson => lesson.type == Tutorial.Type.IN_GAME).ToArray();
        Profile.progress.level = random.Next(2) == 0 ? lessons[random.Next(lessons.Length)].level : random.Next(LevelManager.count);
        Profile.tutorials.completed.UnionWith(lessons.Where(static lesson => lesson.level != Profile.progress.level).Select(static lesson => lesson.id));
        foreach (var boost in new[] { Profile.player.extraTime, Profile.player.superLightning })
            (boost.count, boost.selected) = (3, random.Next(3) == 0);
        Tally.Count($"level: {(Array.Exists(lessons, static lesson => lesson.level == Profile.progress.level) ? "with a lesson" : "without one")}");
        ScreenManager.SetScreen("game");
        Play(host, random);
    }

    static void Play(HeadlessHost host, Random random)
    {
        var (visitor, level) = (new Visitor(host, random), Scene.Find<Level>(inactive: true)!);
        // Escape and another window help out of much that nobody should need help with.
        var isRestless = random.Next(3) == 0;
        var (seen, since, begun) = (default((string, Level.State, float)), 0.0, Time.sinceStart);
        host.RunFrames(2);
        while (ScreenManager.currentScreenName == "game")
        {
            var now = (PopupManager.currentPopupName, level.state, level.timeRemaining);
            if (now != seen)
                (seen, since) = (now, Time.sinceStart);
            if (Time.sinceStart - since > LONGEST_STANDSTILL || Time.sinceStart - begun > LONGEST_VISIT)
                throw new InvalidOperationException($"Level {Profile.progress.level + 1} stands still: {now}");
            if (isRestless && random.Next(30) == 0)
                host.Press(Key.ESCAPE);
            else if (isRestless && random.Next(30) == 0)
                LookAway(host, random);
            else if (PopupManager.showing || random.Next(15) == 0 || !TakeSomething(host, level, random))
                visitor.Tap(isLost: false);
            host.RunSeconds(random.NextDouble() / 3);
            visitor.Check();
        }
        Tally.Count($"end: on {ScreenManager.currentScreenName}");
    }

    static void LookAway(HeadlessHost host, Random random)
    {
        HeadlessHost.Focus(false);
        host.RunSeconds(random.NextDouble() * 3);
        HeadlessHost.Focus(true);
    }

    /// <summary>Follows a lesson's hand, or brings a toy to the drop target: mostly one that is asked for. False when nothing can be taken.</summary>
    static bool TakeSomething(HeadlessHost host, Level level, Random random)
    {
        var seconds = Math.Pow(random.NextDouble(), 2);
        var hand = Scene.Find<TweenPosition>();
        if (hand != null && random.Next(3) > 0)
        {
            var (from, to) = (new Vector2(hand.from.X, hand.from.Y), new Vector2(hand.to.X, hand.to.Y));
            host.Touch(seconds * 2, from, to, to, to);
            return true;
        }
        var wanted = Heap.FindCurrentlyWanted(level.goals);
        var items = (level.board.items ?? []).Where(static item => item != null && item.interactable).OrderByDescending(item => wanted.Contains(item.id)).ToArray();
        if (level.state != Level.State.GAME_ON || items.Length == 0)
            return false;
        var item = random.Next(4) > 0 ? items[0] : items[random.Next(items.Length)];
        var target = random.Next(8) == 0 ? new Vector2(random.NextSingle(), random.NextSingle()) * SCREEN : ToScreen(level.board.collector.transform.position);
        host.Touch(seconds, ToScreen(item.transform.position), target);
        return true;
    }

    static Vector2 ToScreen(Vector3 position)
    {
        var point = Camera.main!.ToScreen(position);
        return new(point.X, point.Y);
    }
}

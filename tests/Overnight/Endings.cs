using Tumblebox.Tests;
using Tumblebox.Workshop;

namespace Tumblebox.Overnight;

/// <summary>
/// Somebody leaves the game open, whatever it shows just then, until an event has ended and others have begun. Home comes to rest all the same, and shows what
/// it shows after a fresh start; and that neither gives nor takes anything.
/// </summary>
static class Endings
{
    /// <summary>Whoever comes back later finds a new session, and home.</summary>
    static readonly TimeSpan LONGEST_BREAK = TimeSpan.FromHours(5);

    /// <summary>Events turn at this hour.</summary>
    const int TURN = 11;

    /// <summary>Days in which something is over.</summary>
    const int NEAR = 7;

    /// <summary>Seconds from a start until home rests, at most.</summary>
    const double ARRIVAL = 100;

    /// <summary>Looks at home, half a second apart. After so many without a change nothing comes any more.</summary>
    const int QUIET = 16;
    const int MOST_LOOKS = 400;

    /// <summary>Of a state: what no player can bring about alone.</summary>
    static readonly string[] OTHERS = ["config", "allTogether", "friends", "segmentedSale", "storeSale"];

    /// <summary>Of the profile: what counts starts, what the server knows better, and which events there are: beginners hear of them only at a start.</summary>
    static readonly string[] PASSING =
        ["/meta", "/versionUpdate", "/teams", "/holidayChallenge/currentStepNum", "/holidayChallenge/totalLevelsCount", "/decorationEvent/currentEventId", "/pictureEvent/currentEventId", "/cardsShuffle/runningCount"];

    public static void Try(Random random)
    {
        // Over another screen it waits for the answer.
        var openings = Openings.table.members.Where(static opening => !OTHERS.Any(opening.Value.Has) && opening.Value["over"].asString is "" or "mainScreen").ToArray();
        var (opening, state) = openings[random.Next(openings.Length)];
        Tally.Count($"ending: {opening}");
        var root = SeasonedPlayer.Copy();
        try
        {
            var host = new HeadlessHost { dataFolder = SeasonedPlayer.GetFolder(root), seed = random.Next(), dice = random, frameTime = Visitor.FRAME };
            if (!state["time"].isAbsent)
                host.clock = DateTime.SpecifyKind(JSONUtils.DecodeDate(state["time"]), DateTimeKind.Utc);
            // The cloud's copy is further, and an offer that comes from outside needs a new session.
            host.SetServices("""{"purchases": "BUY", "country": "US", "cloudStore": "OFFLINE", "configuration": "OFFLINE"}""");
            Start(host);
            SeasonedPlayer.Become(state);
            Profile.Save();
            Start(host);
            var visitor = new Visitor(host, random);
            MainThreadDispatcher.Invoke(() => new Openings().Show(opening, isPicture: false), runImmediately: false);
            host.RunSeconds(random.Next(1, 4));
            Outlast(host, visitor, random, PickEnd(random, state));
            // Whoever leaves the game by Escape comes back at once.
            host.clock = Clock.utcNow;
            Rest(host, visitor);
            host.RunSeconds(ARRIVAL);
            // What team mates have done meanwhile is only heard after a level, and who has followed an invitation at a start.
            TeamEventManager.AskServer(forceWaitForData: false);
            ServerManager.LogIn();
            Rest(host, visitor);
            var (now, before) = (Clock.utcNow, Describe());
            host.clock = now.AddSeconds(-ARRIVAL);
            Start(host);
            Rest(host, visitor);
            host.RunUntil(() => Clock.utcNow >= now.AddSeconds(-1), ARRIVAL);
            string[] after = [];
            // A clock may go on a moment earlier or later.
            if (!host.RunUntil(() => before.SequenceEqual(after = Describe()), 2))
                throw new InvalidOperationException($"Only before the restart: {string.Join("; ", before.Except(after))}\nOnly after it: {string.Join("; ", after.Except(before))}\n{opening}, {now}");
        }
        finally
        {
            Directory.Delete(root, true);
        }
    }

    /// <summary>Something that the state itself names, or the turn of a day.</summary>
    static DateTime PickEnd(Random random, JsonNode state)
    {
        var now = Clock.utcNow;
        var ends = FindDates(state["profile"]).Concat(Enumerable.Range(1, NEAR).Select(day => now.Date.AddDays(day).AddHours(TURN))).Where(end => end > now && end < now.AddDays(NEAR)).ToArray();
        return ends[random.Next(ends.Length)];
    }

    static IEnumerable<DateTime> FindDates(JsonNode node) =>
        node.isString ? [JSONUtils.DecodeDate(node)] : node.isArray ? node.SelectMany(FindDates) : node.members.SelectMany(static member => FindDates(member.Value));

    /// <summary>The player is back every few hours, and looks on when the time comes.</summary>
    static void Outlast(HeadlessHost host, Visitor visitor, Random random, DateTime end)
    {
        while (end - Clock.utcNow > TimeSpan.FromSeconds(5))
        {
            var left = end.AddSeconds(-4) - Clock.utcNow;
            visitor.TurnAway(left < LONGEST_BREAK ? left : LONGEST_BREAK);
            host.RunSeconds(1);
        }
        host.RunSeconds(15);
        // Whoever comes back sees all anew: some stay.
        for (var breaks = random.Next(2) * random.Next(10); breaks > 0; breaks--)
        {
            visitor.TurnAway(LONGEST_BREAK);
            host.RunSeconds(2);
        }
        visitor.Check();
    }

    static void Start(HeadlessHost host)
    {
        host.Start(GameStart.Run);
        if (!host.RunUntil(static () => Scene.Find<Loader>() == null && ScreenManager.currentScreenName == "mainScreen" && OnlineTimeManager.ready))
            throw new InvalidOperationException("The game doesn't come up.");
    }

    /// <summary>Closes whatever opens, until nothing does any more.</summary>
    static void Rest(HeadlessHost host, Visitor visitor)
    {
        var quiet = 0;
        for (var looks = 0; quiet < QUIET; looks++)
        {
            host.RunSeconds(0.5);
            visitor.Check();
            quiet = IsResting() ? quiet + 1 : 0;
            if (quiet > 0)
                continue;
            if (looks > MOST_LOOKS)
                throw new InvalidOperationException($"Home never comes to rest: \"{PopupManager.currentPopupName}\".");
            if (ScreenManager.currentScreenName != "mainScreen")
                visitor.ComeHome();
            else if (looks % 5 == 4 && PopupManager.showing)
                // Some windows only lead on.
                visitor.Tap(isLost: true);
            else if (looks % 5 == 4)
                Scene.FindAll<Button>().Find(static button => button.name == "HomeButton")!.Click();
            else if (looks % 2 == 0)
                host.Press(Key.ESCAPE);
            else
                host.Tap(new(5, 900));
            if (!host.isRunning)
                Start(host);
        }
    }

    static bool IsResting()
    {
        var home = Scene.Find<HomePanel>();
        return home != null && !home.animating && home.userScrolledToHomePanel && Visitor.isAtRest
            && !Scene.FindAll<RewardReveal>().Exists(static reveal => reveal.IsShowing);
    }

    /// <summary>Whatever the player has of anything, and what home shows and says.</summary>
    static string[] Describe()
    {
        var home = Scene.Find<HomePanel>()!;
        var pictures = home.GetAllInChildren<Picture>().Where(static picture => picture.isActiveAndEnabled).Select(static picture => GetPath(picture.transform));
        var texts = home.GetAllInChildren<Label>().Where(IsSeen).Select(static label => $"{GetPath(label.transform)} \"{label.text}\"");
        // Others climb and fall by the minute.
        return [.. Count("", Profile.Serialize()), .. pictures, .. texts.Where(static text => !text.Contains("/RankText"))];
    }

    /// <summary>Who has a gift covers their clock with it.</summary>
    static bool IsSeen(Label label)
    {
        var look = label.GetInParents<HomeButtonLook>();
        return label.isActiveAndEnabled && (look == null || !look.isAvailable || look.timerText != label);
    }

    static IEnumerable<string> Count(string path, JsonNode node)
    {
        // Lives that team mates send come when they like.
        if (PASSING.Contains(path) || node["sourceType"].asString == "teamMate")
            return [];
        return node.isNumber ? [$"{path} {node}"]
            : node.isArray ? node.SelectMany((element, i) => Count($"{path}/{i}", element)) : node.members.SelectMany(member => Count($"{path}/{member.Key}", member.Value));
    }

    /// <summary>Within home.</summary>
    static string GetPath(Transform transform) => transform.Get<HomePanel>() != null ? "" : $"{GetPath(transform.parent!)}/{transform.sceneObject.name}";
}

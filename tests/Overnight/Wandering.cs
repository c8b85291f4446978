namespace Tumblebox.Overnight;

/// <summary>
/// Somebody who comes back for weeks, to a game that was closed or left open, and taps wherever there is something to tap: no screen keeps them. Services have
/// bad days, and the clock may be wrong. When all is well again, nothing is lost.
/// </summary>
static class Wandering
{
    const int SESSIONS = 4;
    const int TAPS = 40;
    const int LONGEST_PAUSE = 72;

    /// <summary>Seconds in which whatever waits for a service has tried it again.</summary>
    const double RECOVERY = 35;

    /// <summary>Seconds after which nobody waits for an answer any more.</summary>
    const double PATIENCE = 5;

    /// <summary>In days.</summary>
    const int MOST_AHEAD = 700;
    const int LEAST_AHEAD = 5;

    public static void Try(Random random)
    {
        var root = SeasonedPlayer.Copy();
        try
        {
            var host = new HeadlessHost { dataFolder = SeasonedPlayer.GetFolder(root), seed = random.Next(), dice = random, frameTime = Visitor.FRAME };
            var visitor = new Visitor(host, random);
            for (var session = 0; session < SESSIONS; session++)
            {
                Weather.TurnBad(host, random);
                visitor.Visit();
                visitor.LookAround(TAPS);
                visitor.TurnAway(TimeSpan.FromHours(random.Next(LONGEST_PAUSE)));
                visitor.LookAround(TAPS);
                visitor.ComeHome();
                Speak(host, $"This was day {session}");
                host.RunSeconds(RECOVERY);
                ExpectServer(host);
                host.clock = Clock.utcNow.AddHours(random.Next(LONGEST_PAUSE));
                if (random.Next(2) == 0)
                    MisplaceClock(host, visitor, random);
            }
        }
        finally
        {
            Directory.Delete(root, true);
        }
    }

    /// <summary>The last words of a bad day. Whoever hears no answer says them again, and the team hears them once.</summary>
    static void Speak(HeadlessHost host, string text)
    {
        var (isHeard, lines) = (false, -1);
        Say();
        Weather.ClearUp(host);
        host.RunSeconds(PATIENCE);
        if (!isHeard)
            Say();
        TeamsManager.TeamChatRead(_ => lines = TeamsManager.cachedTeamChatData.Count(line => line.isMine && line.text == text), 100, 0);
        host.RunSeconds(1);
        if (TeamsManager.teamId != 0 && lines != 1)
            throw new InvalidOperationException($"The team has heard \"{text}\" {lines} times.");

        void Say()
        {
            TeamsManager.TeamChatPost(code => isHeard |= ServerManager.IsSuccess(code), text);
            host.RunSeconds(PATIENCE);
        }
    }

    /// <summary>Game and server agree again on who the player is.</summary>
    static void ExpectServer(HeadlessHost host)
    {
        if (!OnlineTimeManager.ready || TeamsManager.status != TeamsManager.Status.ACTIVE || Profile.server.token.Length == 0)
            throw new InvalidOperationException($"The server is never found again: {OnlineTimeManager.ready}, {TeamsManager.status}");
        var team = -1;
        TeamsManager.ReadTeam((isHeard, read) => team = isHeard ? read.team_id : 0, 0);
        host.RunSeconds(1);
        if (team != TeamsManager.teamId)
            throw new InvalidOperationException($"The player is in team {team}, and the game says {TeamsManager.teamId}.");
    }

    /// <summary>The clock is ahead for a visit, and put right in as many steps as somebody needs who does it by hand. What goes by the calendar is as it was.</summary>
    static void MisplaceClock(HeadlessHost host, Visitor visitor, Random random)
    {
        Profile.Save();
        var (before, right, steps) = (Profile.Serialize(), host.clock, 0);
        for (var ahead = random.Next(LEAST_AHEAD, MOST_AHEAD); ahead >= LEAST_AHEAD; ahead /= random.Next(2, 40), steps++)
        {
            host.clock = right.AddDays(ahead);
            visitor.Visit();
        }
        Tally.Count($"clock put right: in {steps} steps");
        host.clock = right;
        string? changed = null;
        host.Start(() =>
        {
            // Features go on from there at once.
            Profile.OnPreSave += Compare;
            GameStart.Run();
        });
        host.RunUntil(() => changed != null);
        if (changed != "")
            throw new InvalidOperationException($"The clock was wrong, and took away: {changed}");

        void Compare()
        {
            Profile.OnPreSave -= Compare;
            var now = Profile.Serialize();
            var sections = Profile.sections.Values.OfType<ProfileTimedEntry>().Where(section => section != Profile.meta && $"{section.GoBack(before[section.key], now[section.key])}" != $"{now[section.key]}");
            changed = string.Join("; ", sections.Select(section => $"{section.key}: {before[section.key]} became {now[section.key]}"));
        }
    }
}

namespace Tumblebox.Overnight;

/// <summary>Somebody who comes back for weeks, to a game that was closed or left open, and taps wherever there is something to tap: no screen keeps them.</summary>
static class Wandering
{
    const int SESSIONS = 4;
    const int TAPS = 40;
    const int LONGEST_PAUSE = 72;

    public static void Try(Random random)
    {
        var root = SeasonedPlayer.Copy();
        try
        {
            var host = new HeadlessHost { dataFolder = SeasonedPlayer.GetFolder(root), seed = random.Next(), dice = random, frameTime = Visitor.FRAME };
            var visitor = new Visitor(host, random);
            for (var session = 0; session < SESSIONS; session++)
            {
                visitor.Visit();
                visitor.LookAround(TAPS);
                visitor.TurnAway(TimeSpan.FromHours(random.Next(LONGEST_PAUSE)));
                visitor.LookAround(TAPS);
                visitor.ComeHome();
                host.clock = Clock.utcNow.AddHours(random.Next(LONGEST_PAUSE));
            }
        }
        finally
        {
            Directory.Delete(root, true);
        }
    }
}

using System.Collections.Immutable;

namespace Tumblebox;

/// <summary>Who collects most stars from Sunday to Tuesday. Some of them open chests on the way, whatever the place.</summary>
public sealed class StarTournament() : Tournament("starTournament", "starsTournament", DayOfWeek.Sunday)
{
    /// <summary>The stars that open each chest.</summary>
    public static readonly ImmutableArray<int> CHESTS_TARGET = [10, 50, 110];

    int m_announcedChest;

    public override ITournamentRecord record => Profile.starTournament;
    protected override bool hasNews => GetCurrentChest() > m_announcedChest;

    /// <summary>The best chest that was reached since the player last looked, from 1; 0 for none.</summary>
    public static int GetCurrentChest()
    {
        var (seen, stars) = (Profile.starTournament.lastStarsCollected, Profile.starTournament.starsCollected);
        for (var i = CHESTS_TARGET.Length; i > 0; i--)
        {
            if (seen < CHESTS_TARGET[i - 1] && stars >= CHESTS_TARGET[i - 1])
                return i;
        }
        return 0;
    }

    /// <summary>Where the present chest opens; the last one's place once all are open.</summary>
    public static int GetCurrentChestTarget()
    {
        foreach (var target in CHESTS_TARGET)
        {
            if (target > Profile.starTournament.lastStarsCollected)
                return target;
        }
        return CHESTS_TARGET[^1];
    }

    public override string? GetRewardName(int rank) => rank switch
    {
        0 => "starTournament1stPlace",
        1 => "starTournament2ndPlace",
        2 => "starTournament3rdPlace",
        >= 3 and < 10 => "starTournament4To10Place",
        _ => null,
    };

    /// <summary>A chest leads the player to its screen once: whoever turns away there would never get home otherwise.</summary>
    public override bool HandleAutoActions(int won)
    {
        var leads = base.HandleAutoActions(won);
        if (leads)
            m_announcedChest = GetCurrentChest();
        return leads;
    }

    /// <summary>The best chest that was reached has been given. Those below it come with it, and all of them are done with.</summary>
    public void TakeChests()
    {
        for (var chest = 1; chest <= GetCurrentChest(); chest++)
        {
            if (Profile.starTournament.lastStarsCollected >= CHESTS_TARGET[chest - 1])
                continue;
            if (chest < GetCurrentChest())
            {
                var rewards = StarTournamentManager.GetChestRewards($"{chest}");
                FeedbackManager.Claim(rewards, "starTournamentTier", new() { ["challengeAction"] = $"tier{chest}" });
            }
            Report($"tier{chest}");
        }
        MarkStarsSeen();
    }

    public static void MarkStarsSeen()
    {
        Profile.starTournament.lastStarsCollected = Profile.starTournament.starsCollected;
        Profile.Save();
    }

    protected override int GetPoints(LevelStats stats) => stats.starsAwarded;

    protected override void Clear(bool startsNew) => Profile.starTournament.lastStarsCollected = m_announcedChest = 0;
}

using System.Collections.Immutable;

namespace Tumblebox;

// How far all players are, and the chest that this one has earned. What was seen last is saved; the difference is shown at the next visit.
public sealed partial class CommunityCollectionManager
{
    /// <summary>What became of a tier for the player.</summary>
    public enum TierStatus
    {
        /// <summary>It isn't finished, or the player hasn't seen it yet.</summary>
        AVAILABLE,

        /// <summary>It brought a chest.</summary>
        REACHED,

        /// <summary>The player hadn't found enough.</summary>
        MISSED,
    }

    public const int MAX_TIERS = 7;

    /// <summary>Chests: bronze, silver, gold.</summary>
    public const int MAX_PERSONAL_TIERS = 3;

    /// <summary>What each tier takes, from all players together.</summary>
    public static readonly ImmutableArray<int> GLOBAL_TARGETS = [3_200_000, 2_000_000, 2_000_000, 3_300_000, 4_000_000, 3_300_000, 4_100_000];

    /// <summary>What each chest of a tier takes, from the player alone.</summary>
    public static readonly ImmutableArray<ImmutableArray<int>> PERSONAL_TARGETS =
        [[50, 200, 600], [30, 150, 400], [30, 150, 400], [50, 200, 600], [60, 250, 750], [50, 200, 600], [60, 250, 750]];

    static readonly ImmutableArray<string> RANKS = ["none", "bronze", "silver", "gold"];

    /// <summary>As reports call the chest that the player has been shown.</summary>
    public static string savedRank => RANKS[GetPersonalChestTierByPersonalCurrency(true)];

    /// <summary>Since the player looked last.</summary>
    public static bool isTierFinished => GetTierByGlobalCurrency(true) < GetTierByGlobalCurrency(false);

    /// <summary>The finished tier has brought a chest that is still to be opened, whatever came between.</summary>
    public static bool isChestDue => isTierFinished && GetTierStatus(GetTierByGlobalCurrency(true)) == TierStatus.REACHED;

    public static bool IsAnyTierAvailable() => GetTierStatus(MAX_TIERS - 1) == TierStatus.AVAILABLE;

    /// <param name="tier">The first is 0.</param>
    public static TierStatus GetTierStatus(int tier) => (TierStatus)community.tiersStatus[tier];

    /// <summary>How many tiers a sum finishes, and how much of the next one.</summary>
    public static (int tier, float share) GetProgress(int sum)
    {
        var tier = 0;
        while (tier < MAX_TIERS && sum >= GLOBAL_TARGETS[tier])
            sum -= GLOBAL_TARGETS[tier++];
        return (tier, tier < MAX_TIERS ? sum / (float)GLOBAL_TARGETS[tier] : 0);
    }

    /// <returns>How many tiers are finished.</returns>
    public static int GetTierByGlobalCurrency(bool useSavedProgress) => GetProgress(useSavedProgress ? community.globalCurrency : currentGlobalCurrency).tier;

    /// <returns>0 without a chest, 3 for gold. It is always one of the tier that was seen last.</returns>
    public static int GetPersonalChestTierByPersonalCurrency(bool useSavedProgress)
    {
        var amount = useSavedProgress ? community.lastPersonalCurrency : community.personalCurrency;
        return PERSONAL_TARGETS[Math.Min(GetTierByGlobalCurrency(true), MAX_TIERS - 1)].Count(target => target <= amount);
    }

    /// <summary>On the way to the next chest, 0 to 1.</summary>
    public static float PersonalProgressPrecent()
    {
        var tier = GetTierByGlobalCurrency(true);
        if (tier >= MAX_TIERS)
            return 0;
        var target = PERSONAL_TARGETS[tier][Math.Min(GetPersonalChestTierByPersonalCurrency(false), MAX_PERSONAL_TIERS - 1)];
        return Math.Min(community.personalCurrency, target) / (float)target;
    }

    /// <summary>Of the present tier, 0 to 1; 0 when all are finished.</summary>
    public static float GlobalProgressPrecent() => GetProgress(currentGlobalCurrency).share;

    /// <summary>What is in the player's chest. It is that of the tier that was seen last, also when the next has begun since.</summary>
    public static Reward[] GetRewards(bool useSavedProgress) => RewardManager.GetRewards(
        $"communityCollectionPrizeTier{Math.Min(GetTierByGlobalCurrency(true) + 1, MAX_TIERS):D2}Chest{GetPersonalChestTierByPersonalCurrency(useSavedProgress)}") ?? [];

    /// <summary>Each tier that was finished since the last visit has brought its chest, or was missed.</summary>
    /// <returns>Which ones; the first is 0.</returns>
    public static List<int> SettleTiers()
    {
        var settled = new List<int>();
        var (seen, finished) = (GetTierByGlobalCurrency(true), GetTierByGlobalCurrency(false));
        for (var tier = 0; tier < finished; tier++)
        {
            if (GetTierStatus(tier) != TierStatus.AVAILABLE)
                continue;
            settled.Add(tier);
            var isReached = tier == seen && GetPersonalChestTierByPersonalCurrency(true) > 0;
            community.tiersStatus[tier] = (int)(isReached ? TierStatus.REACHED : TierStatus.MISSED);
            if (!isReached)
                ReportActionEvent($"tier{tier + 1}", tier, tier == seen);
        }
        Profile.Save();
        return settled;
    }

    /// <summary>The player has seen what all have together. Behind a finished tier everybody begins anew.</summary>
    public static void NoteProgress()
    {
        if (isTierFinished)
            community.ResetCurrencies();
        community.globalCurrency = currentGlobalCurrency;
        Profile.Save();
    }

    /// <summary>The chest is the player's.</summary>
    public static void FinishGlobalTier()
    {
        ReportActionEvent($"tier{GetTierByGlobalCurrency(true) + 1}", -1, true);
        NoteProgress();
    }

    /// <param name="globalTier">The first is 0; -1 for the one that was seen last.</param>
    /// <param name="is_currentTier">What the player has found was for this tier.</param>
    public static void ReportActionEvent(string action, int globalTier, bool is_currentTier)
    {
        var tier = Math.Clamp(globalTier == -1 ? GetTierByGlobalCurrency(true) : globalTier, 0, MAX_TIERS - 1);
        var targets = JsonNode.NewObject();
        foreach (var (chest, target) in PERSONAL_TARGETS[tier].Index())
            targets[RANKS[chest + 1]] = target;
        AnalyticsManager.ReportEvent("community", new()
        {
            ["communityId"] = community.analyticsID.Length > 0 ? community.analyticsID : TimeUtils.WriteDay(community.endTime),
            ["challengeName"] = "Christmas",
            ["challengeAction"] = action,
            ["communityUserTierCollected"] = is_currentTier ? community.personalCurrency : 0,
            ["challengeTimeLeft"] = (int)(action == "started" ? timeToCollect : timeRemaining).TotalMinutes,
            ["communityEndTime"] = community.endTime,
            ["communityTierTarget"] = GLOBAL_TARGETS[tier],
            ["communityTierCollected"] = currentGlobalCurrency,
            ["communityUserTierTarget"] = targets.ToString(),
            ["communityRank"] = globalTier == -1 ? RANKS[GetPersonalChestTierByPersonalCurrency(false)] : RANKS[0],
        });
    }
}

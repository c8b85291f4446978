namespace Tumblebox;

/// <summary>Rewards for friends who joined on the player's invitation.</summary>
[NotRunning]
public sealed class InviteFriendsManager : ManagerBase
{
    public static bool isUnlocked => false;
    public static int currTotalAffiliated => 0;

    /// <summary>How many friends complete each tier.</summary>
    public static ReadOnlySpan<int> REWARDS_TO_JOINED_FRIENDS => [1, 3, 5, 10];

    /// <summary>Who has invited the player, as the link said by which the game was opened.</summary>
    public static string inviteUrl => "";

    /// <summary>The server knows the player, and hasn't heard yet by whom.</summary>
    public static bool getTokenDoneThisSession { get; set; }

    public override void Init() { }

    public static void AffiliateReferralReport() { }
    public static void UpdateTotalAffiliated(int newTotal) { }

    /// <summary>The friends who count towards the next tier, and the number of that tier.</summary>
    public static (int affiliated, int tier) GetAffiliateAndTier(bool isCurrent) => (0, 0);

    public static Reward[] GetRewardsForVisualTier(int tier) => [];
    public static bool HandlePopup() => false;
    public static bool IsGoingToShowPopup() => false;
}

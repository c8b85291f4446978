namespace Tumblebox;

/// <summary>Rewards for friends who joined on the player's invitation.</summary>
[NotRunning]
public sealed class InviteFriendsManager : ManagerBase
{
    public static bool isUnlocked => false;
    public static int currTotalAffiliated => 0;

    public override void Init() { }

    public static Reward[] GetRewardsForVisualTier(int tier) => [];
    public static bool HandlePopup() => false;
    public static bool IsGoingToShowPopup() => false;
}

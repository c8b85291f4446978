namespace Tumblebox;

/// <summary>Gifts that come with a link.</summary>
[NotRunning]
public sealed class DeepLinkRewardsManager : ManagerBase
{
    public enum ELinkType { NONE, REWARD, ALREADY_REWARDED, EXPIRED }

    public static ELinkType type => ELinkType.NONE;
    public static string rewardID => "";

    public override void Init() { }

    public static bool HandlePopup() => false;
    public static bool IsGoingToShowPopup() => false;
    public static bool HandleErrorPopup() => false;
    public static bool IsGoingToShowErrorPopup() => false;
}

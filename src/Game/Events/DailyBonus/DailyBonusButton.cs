namespace Tumblebox;

/// <summary>Home's way to the gift of the day.</summary>
public sealed class DailyBonusButton : HomePanelButtonBase
{
    /// <summary>What waits to be taken comes before most others.</summary>
    public override EButtonsPriority priority => DailyBonusManager.CanClaim() ? EButtonsPriority.DAILY_BONUS_AVAILABLE : EButtonsPriority.DAILY_BONUS_CLAIMED;
    public override bool isRightSide => true;
    public override bool shouldBeVisible => DailyBonusManager.isUnlocked && !Config.GetValue("dailyBonus.showInStorePanel", false);

    public override void Init()
    {
        base.Init();
        TimeLeft.Show(look!.timerText, static () => DailyBonusManager.timeToNextClaim);
    }

    public override void Open(HomePanel home) => PopupManager.Show("dailyBonus");

    protected override void Update()
    {
        var canClaim = DailyBonusManager.CanClaim();
        if (canClaim == look!.isAvailable)
            return;
        look.isAvailable = canClaim;
        if (canClaim)
            look.Play("CollectBtn");
        RaiseOnChanged();
    }
}

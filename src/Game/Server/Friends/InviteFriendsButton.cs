namespace Tumblebox;

/// <summary>Home's way to inviting friends.</summary>
public sealed class InviteFriendsButton : HomePanelButtonBase
{
    public override EButtonsPriority priority => EButtonsPriority.INVITE_FRIENDS;
    public override bool isRightSide => true;
    public override bool shouldBeVisible => InviteFriendsManager.isUnlocked;

    public override void Refresh()
    {
        base.Refresh();
        look!.timerText.text = StringManager.GetString("inviteFriendsButton") ?? "";
    }

    public override void Open(HomePanel home) => PopupManager.Show("inviteFriends");
}

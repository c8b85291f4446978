namespace Tumblebox;

/// <summary>Home's way to inviting friends.</summary>
[NotRunning]
public sealed class InviteFriendsButton : HomePanelButtonBase
{
    public override EButtonsPriority priority => EButtonsPriority.INVITE_FRIENDS;
}

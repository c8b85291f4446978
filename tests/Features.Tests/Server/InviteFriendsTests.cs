/*
 * Checks how inviting friends and liking the page are rewarded, from the server's count of friends
 * to the coins in the profile. UpdateTotalAffiliated announces a new total, and the open
 * inviteFriends popup then works through it until Profile.server.totalAffiliated has caught up.
 * The tests therefore alternate running time and tapping the screen. The rest covers links, errors
 * and the return from the browser.
 */
namespace Tumblebox.Tests;

public sealed class InviteFriendsTests : IDisposable
{
    readonly HomeGame m_game = new();

    public void Dispose() => m_game.Dispose();

    [Fact]
    public void LinksAndFriendsAreReadAsTheServerMeansThem()
    {
        m_game.Start();
        // The inviter is what follows the last hyphen of the link parameter; without a hyphen it
        // is the whole value.
        Assert.Equal("123", InviteFriendsManager.GetInviteUrl("https://x.example/?link=abc-def-123"));
        Assert.Equal("abc", InviteFriendsManager.GetInviteUrl("https://x.example/?link=abc"));
        // The tiers need 1, 3, 5, 10 and 10 friends, so they are complete at 1, 4, 9, 19 and 29.
        // With 28 friends four tiers are done and 28 - 19 = 9 are left over.
        foreach (var (friends, rest, tiers) in new[] { (0, 0, 0), (1, 0, 1), (3, 2, 1), (4, 0, 2), (9, 0, 3), (19, 0, 4), (28, 9, 4), (29, 0, 5) })
        {
            InviteFriendsManager.UpdateTotalAffiliated(friends);
            Assert.Equal((rest, tiers), InviteFriendsManager.GetAffiliateAndTier(false));
        }
    }

    [Fact]
    public void EachTierIsPaidOnceUntilAllFriendsAreCounted()
    {
        m_game.Start(static () => Profile.player.coins = 0);
        InviteFriendsManager.UpdateTotalAffiliated(5);
        PopupManager.Show("inviteFriends");
        var popup = HomeGame.popup;
        m_game.host.RunSeconds(1);
        m_game.host.Press(Key.ESCAPE);
        // Escape must not close the popup while prizes are still to be paid.
        Assert.True(PopupManager.showing);
        // At most 30 seconds of game time; the taps move the rewards along, and the loop ends once
        // all five friends are counted.
        for (var i = 0; i < 60 && Profile.server.totalAffiliated < 5; i++)
        {
            m_game.host.RunSeconds(0.5);
            m_game.host.Tap(new(540, 900));
        }
        m_game.host.RunSeconds(2);
        // Five friends complete the tiers of 1 and 3, worth 50 and 75 coins. The fifth is the
        // first of the next five, hence "1/5".
        Assert.Equal((5, 50 + 75), (Profile.server.totalAffiliated, Profile.player.coins));
        Assert.Equal("1/5", HomeGame.Read(popup, "ProgressText"));

        // The link is for whoever the player likes.
        m_game.Tap(popup, "InviteButton");
        // Leaves the share dialog without sharing; the button must work again afterwards.
        m_game.host.Press(Key.ESCAPE);
        m_game.host.RunSeconds(0.2);
        m_game.Tap(popup, "InviteButton");
        Scene.Find<ShareDialog>()!.sceneObject.FindChild("CopyButton")!.Get<Button>()!.Click();
        m_game.host.RunSeconds(1.5);
        // The link is the last line of the copied text.
        var (inviter, link) = (Profile.server.affiliateId, Input.clipboard.Split('\n')[^1]);
        Assert.False(BusyOverlay.showing);

        m_game.Tap(popup, "CloseButton", 4);
        Assert.Equal((false, false), (PopupManager.showing, FeedbackManager.isThereAnyItemsInFeedbackList));
        Assert.Empty(m_game.host.errors);

        // Whoever starts the game by it knows who has sent it.
        m_game.host.SetServices($$"""{"deepLink": "{{link}}"}""");
        m_game.Start();
        // The length is checked as well, since two empty strings would also be equal.
        Assert.Equal((true, inviter), (inviter.Length > 0, InviteFriendsManager.inviteUrl));
    }

    [Fact]
    public void AFriendWhoComesWhileTheBarFillsBringsItsPrize()
    {
        // One friend is already counted, so the first tier is behind the player. Friends 2 to 4
        // complete the second, and exactly its 75 coins are expected.
        m_game.Start(static () => (Profile.player.coins, Profile.server.totalAffiliated) = (0, 1));
        InviteFriendsManager.UpdateTotalAffiliated(2);
        PopupManager.Show("inviteFriends");
        var bar = HomeGame.popup.sceneObject.FindChild("ProgressFill")!.Get<Plate>()!;
        // Waits until the bar is on its way, so that the new total arrives in the middle of the
        // animation.
        Assert.True(m_game.host.RunUntil(() => bar.fillAmount > 0.2f, 10));
        InviteFriendsManager.UpdateTotalAffiliated(4);
        for (var i = 0; i < 20; i++)
        {
            m_game.host.RunSeconds(0.5);
            m_game.host.Tap(new(540, 900));
        }
        Assert.Equal((4, 75), (Profile.server.totalAffiliated, Profile.player.coins));
    }

    [Fact]
    public void WhoIsRewardedDuringALevelGoesOnWithIt()
    {
        m_game.Start();
        InviteFriendsManager.UpdateTotalAffiliated(5);
        ScreenManager.SetScreen("game");
        m_game.host.RunSeconds(2);
        // The pause popup is opened first and must be the current one again when the invitation
        // closes.
        PopupManager.Show("pause");
        PopupManager.Show("inviteFriends");
        for (var i = 0; i < 60 && Profile.server.totalAffiliated < 5; i++)
        {
            m_game.host.RunSeconds(0.5);
            m_game.host.Tap(new(540, 900));
        }
        m_game.host.RunSeconds(2);
        m_game.Tap(HomeGame.popup, "CloseButton");
        Assert.Equal("pause", PopupManager.currentPopupName);
    }

    /// <summary>
    /// Both cases end in the same popup with the busy overlay gone; only the title tells a missing
    /// network from a failing server.
    /// </summary>
    [Theory]
    [InlineData("""{"network": "OFFLINE"}""", "No connection")]
    [InlineData("""{"server": "FAILING"}""", "Oops!")]
    public void WhoCannotInviteHearsWhetherTheConnectionIsToBlame(string services, string title)
    {
        m_game.host.SetServices(services);
        m_game.Start();
        PopupManager.Show("inviteFriends");
        m_game.Tap(HomeGame.popup, "InviteButton", 6);
        Assert.Equal(("serverResponse", false), (PopupManager.currentPopupName, BusyOverlay.showing));
        Assert.Equal(title, HomeGame.Read(HomeGame.popup, "Title"));
    }

    /// <param name="delay">Seconds until the browser has opened.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(8)]
    public void WhoeverComesBackFromThePageIsThankedOnce(int delay)
    {
        m_game.Start(static () => Profile.player.coins = 0);
        PopupManager.Show("facebookLikeUs");
        m_game.Tap(HomeGame.popup, "LikeButton", 0.5);
        Assert.True(BusyOverlay.showing && Profile.facebookLikeUs.likeClicked);
        m_game.host.RunSeconds(delay);
        // The return is reported several times, by a pause and by two focus events, yet the coins
        // must be 50 and not a multiple.
        m_game.host.Pause(true);
        m_game.host.Pause(false);
        HeadlessHost.Focus(true);
        HeadlessHost.Focus(true);
        m_game.host.RunSeconds(6);
        Assert.Equal((50, false), (Profile.player.coins, BusyOverlay.showing));
    }

    [Theory]
    [InlineData("file:///usr/bin/true")]
    [InlineData("mailto:somebody@tumblebox.example")]
    [InlineData("")]
    public void WhereThePageDoesNotOpenThePlayerIsToldAndCanVisitItLater(string address)
    {
        m_game.Start();
        Config.SetRawEntry("facebookLikeUs.facebookPageUrl", address);
        PopupManager.Show("facebookLikeUs");
        m_game.Tap(HomeGame.popup, "LikeButton", 0.5);
        // None of these addresses is a web page. The like must not be recorded, so that the player
        // can still visit the page and be rewarded later.
        Assert.Equal(("serverResponse", false, false), (PopupManager.currentPopupName, BusyOverlay.showing, Profile.facebookLikeUs.likeClicked));
        m_game.Tap(HomeGame.popup, "ConfirmButton");
        Assert.False(PopupManager.showing);
    }
}

/*
 * Checks what the store offers to whom, how a purchase runs from the price to the counter, and how
 * a player without lives gets new ones through videos, coins, vouchers or a team. The tests drive
 * a LevelGame through its popups: they set profile, configuration and services first, show a
 * popup, let the host run while it opens, and then click buttons by name. Open records earlier
 * purchases before it shows the store, because the offers depend on them. Several tests end by
 * making sure that the host has collected no errors.
 */
namespace Tumblebox.Tests;

/// <summary>The store of the whole game, and what lies in it for whom.</summary>
public sealed class StoreContentTests : IDisposable
{
    readonly LevelGame m_game = new(hasPlainToys: false);

    public void Dispose() => m_game.Dispose();

    /// <summary>
    /// The query runs anew each time it is read, so the same property shows the cards before and
    /// after the store has changed. The store popup has to exist by then.
    /// </summary>
    static IEnumerable<string> shown => from card in PopupManager.GetPopup("store")!.GetAllInChildren<StorePopupElement>() select card.productID;

    void Open(bool isFullView, int coinsNeeded, params string[] bought)
    {
        // Purchases have to be in the profile before the popup is shown, since they decide which
        // cards it gets and in which order.
        foreach (var product in bought)
            Profile.previousPurchases.Add(product, default, 1, 1, "USD");
        PopupManager.Show("store", null, "isFullView", isFullView, "coinsNeeded", coinsNeeded);
        m_game.host.RunSeconds(1);
    }

    /// <summary>
    /// The second row differs from the first only in a purchase of coinPack04, which brings larger
    /// packs and another bundle. In the third the beginner's bundle has been bought and is no
    /// longer offered.
    /// </summary>
    [Theory]
    [InlineData(600, "", "beginnerBundle shopBundle1 coinPack02 coinPack03")]
    [InlineData(600, "coinPack04", "beginnerBundle shopBundle3 coinPack04 coinPack05")]
    [InlineData(200, "beginnerBundle coinPack04", "shopBundle4 shopBundle3 coinPack01 coinPack04 coinPack05")]
    public void WhoIsShortOfCoinsSeesAFewThatAreEnough(int coinsNeeded, string bought, string expected)
    {
        // Without this option an empty string would give one product with an empty name instead of
        // no purchases.
        Open(isFullView: false, coinsNeeded, bought.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        Assert.Equal(expected, string.Join(' ', shown));
        var more = PopupManager.GetPopup("store")!.sceneObject.FindChild("MoreOffersButton")!;
        more.Get<Button>()!.Click();
        // Also after a purchase that came to nothing.
        PopupManager.Show("purchaseFailed");
        PopupManager.Back();
        // No short list above contains coinPack06, so finding it shows that the full store
        // survived the popup on top of it.
        Assert.Contains("coinPack06", shown);
        Assert.False(more.activeSelf);
        Assert.Empty(m_game.host.errors);
    }

    [Fact]
    public void BundlesStandBeforePacksAndTheDearestFirstForThoseWhoKnowTheStore()
    {
        Open(isFullView: true, 0);
        Assert.Equal("beginnerBundle shopBundle1 shopBundle2 shopBundle3 shopBundle4 removeAds doublePack coinPack01 coinPack02 coinPack03 coinPack04 coinPack05 coinPack06",
            string.Join(' ', shown));
        PopupManager.Close();
        // After a purchase the bundles run from 4 down to 0, and shopBundle0 joins them; the six
        // taken here end before the coin packs.
        Open(isFullView: true, 0, "beginnerBundle");
        Assert.Equal(["shopBundle4", "shopBundle3", "shopBundle2", "shopBundle1", "shopBundle0", "removeAds"], shown.Take(6));
    }

    [Fact]
    public void TheDaysGiftIsNotOfferedWhereItCannotBeOpened()
    {
        Config.SetValue("dailyBonus.showInStorePanel", true);
        Profile.progress.level = 40;
        // A gift must really be waiting, or the empty list below would prove nothing.
        Assert.True(DailyBonusManager.CanClaim());
        Open(isFullView: true, 0);
        Assert.Empty(PopupManager.GetPopup("store")!.GetAllInChildren<DailyBonusBundle>());
        Assert.Empty(m_game.host.errors);
    }

    [Fact]
    public void ThePriceLeadsToTheTillAndTheCoinsIntoTheCounter()
    {
        Open(isFullView: true, 0);
        var popup = PopupManager.GetPopup("store")!.sceneObject;
        popup.FindChild("Pack2/PriceButton")!.Get<Button>()!.Click();
        Assert.True(PurchaseLoadingOverlay.showing);
        m_game.host.RunSeconds(1);
        // The till is found in the app's foreground and not in the store popup, so the button is
        // looked up there.
        App.foreground!.FindChild("BuyButton")!.Get<Button>()!.Click();
        m_game.host.RunSeconds(0.5);
        // The game begins with 250 coins, so the pack has brought 800, and the loading overlay
        // must be gone by the time the feedback is shown.
        Assert.Equal(("purchaseFeedback", false, 1050), (PopupManager.currentPopupName, PurchaseLoadingOverlay.showing, Profile.player.coins));
        PopupManager.GetCurrentPopup()!.OnClick("ConfirmButton");
        Assert.False(PopupManager.showing);
        Assert.Empty(m_game.host.errors);
    }

    /// <summary>
    /// Coming back from a pause has to open the store within a second; a player who stays gets it
    /// by waiting, here 30 seconds.
    /// </summary>
    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 30)]
    public void AClosedStoreOpensForWhoComesBackAndForWhoStays(bool isAway, int seconds)
    {
        // The service is switched off before the restart, so that the store finds it missing at
        // its start.
        m_game.host.SetServices("""{"billing": "OFFLINE"}""");
        m_game.Restart();
        m_game.host.RunSeconds(1);
        Assert.True(StoreManager.isClosed);
        ServiceSettings.Set("billing", ServiceCondition.WORKING);
        if (isAway)
        {
            m_game.host.Pause(true);
            m_game.host.Pause(false);
        }
        m_game.host.RunSeconds(seconds);
        Assert.Equal((false, true), (StoreManager.isClosed, StoreManager.CanPurchase("coinPack01")));
    }

    [Fact]
    public void WhatComesWhileThePlayerIsOutOfLivesCounts()
    {
        (Profile.lives.count, Profile.player.coins) = (0, 0);
        // An empty bank hides its button, so that the voucher added below is what makes it appear.
        Profile.lives.vouchers.Clear();
        Config.SetValue("ads.rewardedVideo.isRewardedGetMoreLivesEnabled", false);
        PopupManager.Show("getMoreLives", null, "from_level", true);
        m_game.host.RunSeconds(1);
        var bank = PopupManager.GetCurrentPopup()!.sceneObject.FindChild("LivesBankButton")!;
        Assert.False(bank.activeSelf);
        LivesManager.AddVoucher(LifeVoucher.SourceType.TEAM_MATE, "Nora", 1);
        // No frame runs between the new voucher and this check, so the open popup has to react
        // within the call.
        Assert.True(bank.activeSelf);
        m_game.Tap("BuyButton");
        Assert.Equal("store", PopupManager.currentPopupName);
        // A bundle with unlimited ones is enough.
        LivesManager.GiveUnlimitedLives(60);
        PopupManager.GetCurrentPopup()!.OnClick(Popup.CLOSE_BUTTON);
        // The count is still zero here; the unlimited time alone has to keep the popup for lives
        // from coming back after the store.
        Assert.False(PopupManager.showing);
        Assert.Empty(m_game.host.errors);
    }

    [Fact]
    public void WhoAsksForSpareLivesWithoutATeamIsInvitedToOne()
    {
        (Profile.progress.level, Profile.lives.count) = (40, 0);
        // The bank must hold something, so that the invitation comes from the missing team and not
        // from a lack of spare lives.
        Assert.True(LivesManager.livesBankBalance > 0);
        PopupManager.Show("getMoreLives", null, "from_level", false);
        m_game.host.RunSeconds(1);
        m_game.Tap("LivesBankButton");
        Assert.Equal("teamsJoin", PopupManager.currentPopupName);
    }

    [Fact]
    public void NobodyPaysWithATapThatWasMeantForAVideo()
    {
        (Profile.lives.count, Profile.settings.general.consent) = (0, AdvertisingManager.Consent.GRANTED);
        m_game.host.RunSeconds(5);
        // The new balance is kept, so that any coins spent by mistake show as a difference below.
        var coins = Profile.player.coins += 1000;
        Open();
        m_game.Tap("RVButton");
        // The film has to be over by now, with its life given and the popup closed.
        m_game.host.RunSeconds(11);
        Assert.Equal((1, false), (Profile.lives.count, PopupManager.showing));
        // The next one isn't there yet.
        Open();
        m_game.Tap("RVButton", 0.5);
        // While the next video is still loading, a tap on its button must neither give a life nor
        // take coins.
        Assert.Equal((1, coins), (Profile.lives.count, Profile.player.coins));
        m_game.host.RunSeconds(3);
        m_game.Tap("RVButton", 0.5);
        Assert.True(AdvertisingManager.fullScreenAdShowing);
        m_game.host.RunSeconds(11);
        // Where none comes any more coins help.
        m_game.host.SetServices("""{"network": "OFFLINE"}""");
        Open();
        m_game.host.RunSeconds(8);
        m_game.Tap("RVButton", 0.5);
        // After eight seconds without a connection the same button takes 200 coins and fills the
        // lives up to five.
        Assert.Equal((5, coins - 200), (Profile.lives.count, Profile.player.coins));
        // The window needn't be opened anew when there is a connection again, and who has bought something gets no less for it.
        Profile.lives.count = 0;
        SegmentationManager.SetSourceSegment(SegmentationManager.SourceSegment.PAY);
        Open();
        // The connection returns while the popup is open, so the button has to change from coins
        // back to a video by itself.
        ServiceSettings.Set("network", ServiceCondition.WORKING);
        m_game.host.RunSeconds(2);
        m_game.Tap("RVButton", 0.5);
        Assert.True(AdvertisingManager.fullScreenAdShowing);

        // This local function hides the method of the same name within the test: here Open shows
        // the popup for lives, not the store.
        void Open()
        {
            PopupManager.Show("getMoreLives", null, "from_level", false);
            m_game.host.RunSeconds(0.6);
        }
    }

    [Fact]
    public void WhoDoesNotAgreeToVideosCanPayForLives()
    {
        (Profile.lives.count, Profile.settings.general.consent) = (0, AdvertisingManager.Consent.GRANTED);
        m_game.host.RunSeconds(5);
        AdvertisingManager.consent = AdvertisingManager.Consent.DENIED;
        PopupManager.Show("getMoreLives", null, "from_level", false);
        m_game.host.RunSeconds(0.6);
        m_game.Tap("RVButton");
        PopupManager.GetCurrentPopup()!.OnClick("DeclineButton");
        Assert.True(PopupManager.GetCurrentPopup()!.sceneObject.FindChild("BuyButton")!.activeSelf);
        PopupManager.GetCurrentPopup()!.OnClick(Popup.CLOSE_BUTTON);
        PopupManager.Show("getMoreLives", null, "from_level", false);
        // Declining offers the payment only in the popup where it happened; opened anew, it begins
        // with the video again.
        Assert.False(PopupManager.GetCurrentPopup()!.sceneObject.FindChild("BuyButton")!.activeSelf);
    }

    [Fact]
    public void WhoFetchesCoinsForLivesCanPayWithThemAlsoWhenThereIsAVideoAgain()
    {
        (Profile.lives.count, Profile.player.coins, Profile.settings.general.consent) = (0, 0, AdvertisingManager.Consent.GRANTED);
        // The connection goes before any time has passed, so no video can be ready when the popup
        // opens and paying is offered.
        m_game.host.SetServices("""{"network": "OFFLINE"}""");
        m_game.host.RunSeconds(6);
        PopupManager.Show("getMoreLives", null, "from_level", false);
        m_game.host.RunSeconds(1);
        m_game.Tap("BuyButton");
        ServiceSettings.Set("network", ServiceCondition.WORKING);
        m_game.host.RunSeconds(5);
        // The balance is set directly in place of a purchase; it is just the price of the lives.
        Profile.player.coins = 200;
        PopupManager.GetCurrentPopup()!.OnClick(Popup.CLOSE_BUTTON);
        m_game.host.RunSeconds(1);
        // This makes sure that a video is available again, so the tap below shows that the button
        // for coins has stayed usable.
        Assert.True(AdvertisingManager.CanShowRewardedVideo(true));
        m_game.Tap("BuyButton");
        Assert.Equal((5, 0), (Profile.lives.count, Profile.player.coins));
    }

    [Fact]
    public void TheCounterCountsOnAndSaysWhenItIsThere()
    {
        Open(isFullView: true, 0);
        var counter = PopupManager.GetPopup("store")!.GetInChildren<CoinCounter>()!;
        var seen = new List<string>();
        var arrived = 0;
        // The counter must not follow the balance on its own here, or it would leave nothing for
        // AnimateCounting to count.
        counter.autoUpdate = false;
        Profile.player.coins += 100;
        counter.AnimateCounting(100, () => arrived++);
        for (var i = 0; i < 60; i++)
        {
            // What is spent is gone at once, however much is still to arrive.
            if (i == 20)
                Profile.player.coins -= 50;
            m_game.host.RunFrames(1);
            seen.Add(counter.text!.text);
        }
        // From 250 coins, 100 arrive and 50 are spent at step 20, so the counter has to end at 300
        // and report its arrival once.
        Assert.Equal(("250", "300", 1), (seen[0], seen[^1], arrived));
        // Some 40 different readings in 60 frames mean that it counts in small steps and comes to
        // rest before the end.
        Assert.InRange(seen.Distinct().Count(), 35, 45);
    }

    [Fact]
    public void WhatAFilmInALevelBroughtDoesNotArriveAgainAtHome()
    {
        Profile.settings.general.consent = AdvertisingManager.Consent.GRANTED;
        m_game.host.RunSeconds(5);
        Open(isFullView: true, 0);
        PopupManager.GetPopup("store")!.sceneObject.FindChild("RewardedVideoButton")!.Get<Button>()!.Click();
        m_game.host.RunSeconds(11);
        PopupManager.GetCurrentPopup()!.OnClick(Popup.CLOSE_BUTTON);
        // The film adds 25 to the 250 coins, and nothing may be left waiting to be shown as
        // arriving later.
        Assert.Equal((275, 0), (Profile.player.coins, FeedbackManager.coinsToCome));
    }
}

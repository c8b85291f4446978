/*
 * Taps through the popups around a level and checks what lives, coins and boosters are left. Each
 * test first sets the player's purse in Profile, opens a popup or taps a button on the level's
 * screen, and lets the host run until the popup can be used. It then compares the popup on show
 * with the amounts, usually in one tuple, so that a wrong popup and a wrong price are both caught.
 * Prices are read from Config, so the tests hold when these change.
 */
namespace Tumblebox.Tests;

/// <summary>What players pay before and within a level, and with what.</summary>
public sealed class LevelPopupTests : IDisposable
{
    readonly LevelGame m_game = new(hasScreen: true);

    public void Dispose()
    {
        Assert.Empty(m_game.host.errors);
        m_game.Dispose();
    }

    [Fact]
    public void ALevelTakesOneLifeHoweverFastOneTaps()
    {
        var starts = 0;
        Profile.lives.count = 3;
        PopupManager.Show("preGame", (_, _) => starts++);
        m_game.host.RunSeconds(1);
        // The second tap comes while the popup is still closing. It must neither call back again
        // nor take another life: 3 becomes 2, not 1.
        m_game.Tap("PlayButton", 0.05);
        m_game.Tap("PlayButton");
        Assert.Equal((1, 2), (starts, Profile.lives.count));
    }

    [Fact]
    public void FreeLivesThatRanOutDuringALevelArePromisedToNobody()
    {
        Profile.lives.unlimitedEndTime = OnlineTimeManager.utcNow.AddHours(1);
        // Taken while lives are free, so the failure popup first shows that nothing was lost.
        Assert.True(LivesManager.TryToTakeOneLife());
        PopupManager.Show("levelFailed", null, "levelBadge", Level.Badge.NONE);
        m_game.host.RunSeconds(1);
        Assert.True(IsFree());
        Profile.lives.unlimitedEndTime = OnlineTimeManager.utcNow;
        // One frame is enough: the popup has to follow the end time while it is open, not only
        // when it is shown.
        m_game.host.RunFrames(1);
        Assert.False(IsFree());

        static bool IsFree() => Utils.FindSceneObject(PopupManager.GetCurrentPopup()!.transform, "UnlimentedLives")!.activeSelf;
    }

    [Fact]
    public void ABoostIsChosenWithATapAndBoughtWhereThereIsNone()
    {
        Profile.progress.level = 40;
        var player = Profile.player;
        (player.coins, player.chargedFan.count, player.extraTime.count) = (Config.GetValue("game.preGameBoosts.extraTime.price", 0), 2, 0);
        PopupManager.Show("preGame");
        m_game.host.RunSeconds(1);
        // A double click chooses it, too.
        m_game.Tap("ChargedFan", 0.1);
        m_game.Tap("ChargedFan");
        // If both quick taps counted, the second would undo the first. The single tap at the end
        // of the test does undo the choice.
        Assert.True(player.chargedFan.selected);
        m_game.Tap("ExtraTime");
        Assert.Equal("preGameBoostersBuy", PopupManager.currentPopupName);
        m_game.Tap("BuyButton");
        // One purchase gives three, chooses the boost at once and returns to the popup it was
        // started from.
        Assert.Equal(("preGame", 0, 3, true), (PopupManager.currentPopupName, player.coins, player.extraTime.count, player.extraTime.selected));
        m_game.Tap("ChargedFan");
        Assert.False(player.chargedFan.selected);
    }

    [Fact]
    public void WhatABundleFromTheStoreHoldsIsNotSoldOnceMore()
    {
        Profile.progress.level = 40;
        var player = Profile.player;
        (player.coins, player.extraTime.count) = (0, 0);
        PopupManager.Show("preGame");
        m_game.host.RunSeconds(1);
        m_game.Tap("ExtraTime");
        m_game.Tap("BuyButton");
        // With no coins the buy button leads to the store instead.
        Assert.Equal("store", PopupManager.currentPopupName);
        (player.coins, player.extraTime.count) = (1000, 5);
        // The lines above stand for a bundle bought in the store. Closing the store must now skip
        // the offer, as the boost is there: the 1000 coins stay whole and the boost is chosen.
        PopupManager.GetCurrentPopup()!.OnClick(Popup.CLOSE_BUTTON);
        m_game.host.RunSeconds(0.5);
        Assert.Equal(("preGame", 1000, 5, true), (PopupManager.currentPopupName, player.coins, player.extraTime.count, player.extraTime.selected));
    }

    [Fact]
    public void ABoostThatWasFreeForATimeIsSoldAfterIt()
    {
        Profile.progress.level = 40;
        Profile.player.extraTime.count = 0;
        // Shown before the free time is granted, so the popup has to look at the end time on each
        // tap and not only when it opens.
        PopupManager.Show("preGame");
        m_game.host.RunSeconds(1);
        // It is paid only now.
        Profile.player.extraTime.unlimitedEndTime = OnlineTimeManager.utcNow.AddSeconds(2);
        m_game.Tap("ExtraTime");
        Assert.Equal("preGame", PopupManager.currentPopupName);
        // Until the word about it has gone.
        m_game.host.RunSeconds(3);
        m_game.Tap("ExtraTime");
        // The two free seconds have passed and the count is still 0, so the same tap now leads to
        // the offer.
        Assert.Equal("preGameBoostersBuy", PopupManager.currentPopupName);
    }

    [Fact]
    public void ABoosterThatIsMissingStopsTheLevelUntilItIsBoughtOrTurnedDown()
    {
        Config.SetValue("game.boosts.hint.unlockLevel", 0);
        // The button was set up before the unlock level was changed, so it has to look again.
        Utils.FindSceneObject(ScreenManager.GetCurrentScreen()!.transform, "Hint")!.Get<HintButton>()!.Refresh();
        (Profile.player.hints, Profile.player.coins) = (0, Config.GetValue("game.boosts.hint.price", 0) - 1);
        m_game.host.RunFrames(1);
        m_game.Tap("HintButton");
        // One coin short of the price. The popup opens all the same and stops time while it is up.
        Assert.Equal(("notEnoughBoosters", 0f), (PopupManager.currentPopupName, Time.scale));
        m_game.Tap("DeclineButton");
        Assert.Equal((false, 1f, 0), (PopupManager.showing, Time.scale, Profile.player.hints));
        // Now the coins are exactly enough.
        Profile.player.coins++;
        m_game.level.timeRemaining = 2.5f;
        m_game.Tap("HintButton");
        m_game.Tap("BuyButton");
        // All three hints are still there, so buying doesn't use one up, and time runs again.
        Assert.Equal((false, 1f, 3, 0), (PopupManager.showing, Time.scale, Profile.player.hints, Profile.player.coins));
        // Of the 2.5 seconds between 0.9 and 1.5 have passed around the two taps. Had the clock
        // run on under the popup, more would be missing.
        Assert.InRange(m_game.level.timeRemaining, 1, 1.6f);
    }

    [Fact]
    public void WhatWouldBeLostIsStillToBeSeenWhenAPopupAboveItHasClosed()
    {
        Profile.progress.crownRushLevel = 2;
        Scene.Find<CrownRushManager>()!.Init();
        m_game.level.CheatTimeUp();
        m_game.host.RunSeconds(2);
        m_game.Tap("CloseButton");
        m_game.Tap("CloseButton");
        // Two taps on the close button lead to the page that shows the crowns at stake, still
        // within the popup about the time.
        Assert.Equal(1, GetCrownAlpha());
        PopupManager.Show("settings");
        m_game.host.RunSeconds(1);
        m_game.Tap("CloseButton");
        // The popup below must come back on the page it was left on, with the crowns at full
        // alpha, and not start over.
        Assert.Equal(("timeUp", 1f), (PopupManager.currentPopupName, GetCrownAlpha()));

        static float GetCrownAlpha() => Utils.FindSceneObject(PopupManager.GetCurrentPopup()!.transform, "CrownLostItems")!.Get<CanvasGroup>()!.alpha;
    }
}

/*
 * Moves the game's clock from day to day to check the daily gift, first through the manager alone
 * and then through its window. A gift becomes available at midnight, not a full day after the last
 * one, so the tests choose times close to it. Each test sets the time before it claims or opens
 * anything, and reads the coins beforehand so that only the gain counts.
 */
namespace Tumblebox.Tests;

public sealed class DailyBonusTests : IDisposable
{
    readonly LevelGame m_game = new(hasPlainToys: false);

    public DailyBonusTests() => Profile.progress.level = DailyBonusManager.minimumLevel;

    public void Dispose() => m_game.Dispose();

    static void GoTo(string time) => Clock.Set(ServerClock.Read(time));

    [Fact]
    public void OneGiftADayInACycleOfSeven()
    {
        GoTo("2026-12-01 23:59");
        var coins = Profile.player.coins;
        DailyBonusManager.Claim();
        Assert.Equal((coins + 10, false), (Profile.player.coins, DailyBonusManager.CanClaim()));
        // From 23:59 to midnight is 60 seconds, give or take one.
        Assert.Equal(60, DailyBonusManager.timeToNextClaim.TotalSeconds, 1.0);
        for (var day = 2; day <= 7; day++)
        {
            GoTo($"2026-12-0{day} 00:00");
            Assert.True(DailyBonusManager.CanClaim());
            DailyBonusManager.Claim();
        }
        // The seven gifts add 85 coins in all, the first day's 10 among them. After the seventh
        // claim the current reward is 10 again, so the cycle is back at its first gift.
        Assert.Equal(coins + 10 + 15 + 20 + 40, Profile.player.coins);
        Assert.Equal(10, Assert.Single(DailyBonusManager.GetCurrentRewards()!).amount);

        // Days may be missed, unless the configuration is strict.
        GoTo("2026-12-10 12:00");
        Config.SetValue("dailyBonus.resetProgressOnMissedDays", true);
        // The last claim was on the 7th, so the 8th and 9th were missed. Refresh comes after the
        // setting has changed, and the count must then be back at zero.
        DailyBonusManager.Refresh();
        Assert.Equal(0, Profile.dailyBonus.daysCollected);
    }

    [Fact]
    public void TheWindowOpensOnceADayAndKeepsTheGiftInSight()
    {
        GoTo("2026-12-01 09:00");
        Assert.True(DailyBonusManager.HandlePopup());
        Assert.False(DailyBonusManager.HandlePopup());
        PopupManager.Show("dailyBonus");
        m_game.host.RunSeconds(1);
        var days = Scene.FindAll<DailyBonusPopupElement>().ToList();
        // Today's gift waits to be taken and the other six lie ahead. The list must be in the
        // order of the days, because the steps below pick today and tomorrow by index.
        Assert.Equal([DailyBonusPopupElement.State.CURRENT_PRE_DELAY, .. Enumerable.Repeat(DailyBonusPopupElement.State.FUTURE, 6)], days.Select(d => d.state));
        var coins = Profile.player.coins;
        var button = days[0].GetInChildren<Button>()!;
        button.Click();
        // The second click finds the gift taken: the coins rise by 10, not by 20.
        button.Click();
        Assert.Equal((coins + 10, DailyBonusPopupElement.State.CURRENT_DONE), (Profile.player.coins, days[0].state));
        // At midnight the next one can be taken there, and the window doesn't open again for it.
        GoTo("2026-12-02 00:00");
        m_game.host.RunSeconds(0.1);
        Assert.Equal((DailyBonusPopupElement.State.CURRENT_PRE_DELAY, false), (days[1].state, DailyBonusManager.IsGoingToShowPopup()));
        Assert.Empty(m_game.host.errors);
    }
}

/*
 * Edits the player's level, stock, unlimited times, vouchers and dates, and can reset the whole
 * profile. CreateControls builds the rows with two local helpers: Add for plain numbers,
 * AddTimeLeft for end times shown as minutes left. The latter are kept in m_timesLeft, which
 * Update refreshes. Most setters write straight into the profile, while level, crown rush and
 * vouchers go through their own classes.
 */
namespace Tumblebox;

/// <summary>What the player has, and how far he is.</summary>
public sealed class DebugProfilePopup : DebugPopupBase
{
    const int MOST = 999999;

    /// <summary>
    /// Holds only the rows whose value changes by itself as the clock goes on.
    /// </summary>
    readonly List<DebugValueControl> m_timesLeft = [];

    public override string title => "Profile";
    public override IReadOnlyCollection<string> keywords =>
    [
        "reset", "level", "attempts", "coins", "lives", "life", "boosts", "boosters", "hints", "super hints", "magnets", "freeze time",
        "charged fan", "super lightning", "extra time", "crown rush", "unlimited", "ease", "easing", "voucher",
    ];

    static ProfileProgress progress => Profile.progress;
    static ProfilePlayer player => Profile.player;
    static ProfileLives lives => Profile.lives;

    /// <summary>Time runs on while one looks.</summary>
    public override void Update()
    {
        foreach (var row in m_timesLeft)
            row.Refresh();
    }

    public override void CreateControls(Transform parent)
    {
        // The controls may be created again; without this, Update would go on refreshing rows of
        // the former set.
        m_timesLeft.Clear();
        DebugButtonControl.Create(parent, "Reset Profile", ResetProfile, null, DebugButtonControl.Style.CRITICAL, true, true);
        DebugSpacerControl.Create(parent);
        // The level is stored from 0 and shown from 1: entering 12 jumps to index 11. The row's
        // own reset clears the whole progress instead of only the level.
        DebugValueControl.Create(parent, "Current Level", static () => progress.level + 1, static number => DebugLevelJump.To(number - 1), ResetProgress, 0, MOST);
        Add("Level Attempts", static () => progress.attempts, static value => progress.attempts = value);
        Add("Lives", static () => lives.count, static value => lives.count = value);
        Add("Coins", static () => player.coins, static value => player.coins = value);
        Add("Hints", static () => player.hints, static value => player.hints = value);
        Add("Super Hints", static () => player.superHints, static value => player.superHints = value);
        Add("Magnets", static () => player.magnets, static value => player.magnets = value);
        Add("Freeze Time", static () => player.freezeTime, static value => player.freezeTime = value);
        Add("Charged Fan", static () => player.chargedFan.count, static value => player.chargedFan.count = value);
        Add("Super Lightning", static () => player.superLightning.count, static value => player.superLightning.count = value);
        Add("Extra Time", static () => player.extraTime.count, static value => player.extraTime.count = value);
        // Setting the level is left to the manager, which also gives the upper limit.
        DebugValueControl.Create(parent, "Crown Rush Level", static () => CrownRushManager.currentLevel, CrownRushManager.CheatSetLevel, null, 0, CrownRushManager.maxNumOfLevels);
        AddTimeLeft("Unlimited Lives (minutes)", static () => lives.unlimitedEndTime, static end => lives.unlimitedEndTime = end);
        AddTimeLeft("Unlimited Charged Fan (min.)", static () => player.chargedFan.unlimitedEndTime, static end => player.chargedFan.unlimitedEndTime = end);
        AddTimeLeft("Unlimited Extra Time (min.)", static () => player.extraTime.unlimitedEndTime, static end => player.extraTime.unlimitedEndTime = end);
        AddTimeLeft("Unlimited S. Lightning (min.)", static () => player.superLightning.unlimitedEndTime, static end => player.superLightning.unlimitedEndTime = end);
        // This end time belongs to the weekly challenge, not to the player, but is handled like
        // the others.
        AddTimeLeft("Double Weekly (min.)", static () => Profile.weeklyChallenge.doubleItemsEndDate, static end => Profile.weeklyChallenge.doubleItemsEndDate = end);
        DebugSpacerControl.Create(parent);
        DebugButtonControl.Create(parent, "Add Life Voucher (1 Life)", () => AddVoucher(1), true, false);
        DebugButtonControl.Create(parent, "Add Life Voucher (2 Lives)", () => AddVoucher(2), false, false);
        DebugButtonControl.Create(parent, "Add Life Voucher (5 Lives)", () => AddVoucher(5), false, false);
        DebugButtonControl.Create(parent, "Clear All Life Vouchers", ClearVouchers, false, true);
        DebugSpacerControl.Create(parent);
        DebugButtonControl.Create(parent, "Reset Last Daily Easing Date", ResetLastDailyEase, true, false);
        DebugButtonControl.Create(parent, "Reset Last Win Level Date", ResetLastWinDate, false, true);
        DebugSpacerControl.Create(parent);

        void Add(string title, Func<int> getValue, Action<int> setValue) => DebugValueControl.Create(parent, title, getValue, setValue, null, 0, MOST);

        // Turns an end time into whole minutes and back. Minutes are rounded up, so 90 seconds
        // left show as 2, and 0 appears only once the time is over. An end in the past gives 0
        // instead of a negative number, and one too far off for an int is held at its maximum.
        // Entering 30 sets the end to 30 minutes from now; 0 ends it at once.
        void AddTimeLeft(string title, Func<DateTime> getEnd, Action<DateTime> setEnd) => m_timesLeft.Add(DebugValueControl.Create(parent, title,
            () => (int)Math.Clamp(Math.Ceiling((float)(getEnd() - OnlineTimeManager.utcNow).TotalMinutes), 0, int.MaxValue),
            minutes => setEnd(OnlineTimeManager.utcNow.AddMinutes(minutes)), null, 0, MOST));
    }

    static void ResetProgress()
    {
        // The progress is cleared first, so that the mini game is worked out from the new level.
        progress.Reset();
        // Another game may have been up before the level that the player had reached.
        MiniGamesManager.RefreshCurrentMiniGame();
    }

    void ResetProfile()
    {
        // Works in two stages: the cloud save is deleted at once, but the local profile is
        // replaced only while the game quits. The handler is added at the click, so it runs after
        // those that were subscribed earlier.
        ShowToast("Player's profile was reset");
        // A new player would soon be the old one again.
        CloudSaveManager.Delete();
        // Last of all: whoever hears that the game is left may still save what belongs to the old player.
        App.OnQuit += static () =>
        {
            Profile.GiveBack();
            Profile.SetAside();
            Profile.Reset();
            // Saving must come after Reset, so that the fresh profile is what gets written.
            Profile.Save();
        };
        // The handler above must be in place before this call, since it does the actual reset.
        App.Quit();
    }

    void AddVoucher(int count)
    {
        // The count is the number of lives the voucher is worth, as the three buttons' labels say:
        // 1, 2 or 5.
        LivesManager.AddVoucher(LifeVoucher.SourceType.REWARD, "", count);
        ShowToast("Added life voucher");
    }

    void ClearVouchers()
    {
        // Removes the vouchers only; the lives and the unlimited time stay.
        lives.vouchers.Clear();
        ShowToast("Cleared all life vouchers");
    }

    void ResetLastDailyEase()
    {
        // Puts the date back to its default, as if no easing had been given yet.
        progress.lastDailyEase = default;
        ShowToast("Last daily easing level date cleared");
    }

    void ResetLastWinDate()
    {
        // Touches only the date of the last win; level and attempts stay.
        progress.lastWinDate = default;
        ShowToast("Last win level date cleared");
    }
}

/*
 * Resets the coin challenge, starts the next one without the wait, and sets the coins collected in
 * the current tier. Both start buttons go through RestartNew and differ only in the flag that it
 * hands to TryStartNew.
 */
namespace Tumblebox;

/// <summary>The coins that lie in levels.</summary>
public sealed class DebugCoinChallengePopup : DebugPopupBase
{
    public override string title => "Coin Challenge";
    public override IReadOnlyCollection<string> keywords => ["coin sale"];

    static ProfileCoinChallenge profile => Profile.coinChallenge;

    public override void CreateControls(Transform parent)
    {
        DebugButtonControl.Create(parent, "Reset", () => Reset(profile, "Coin challenge reset"), true, false);
        DebugButtonControl.Create(parent, "Start New", () => RestartNew(false), false, false);
        DebugButtonControl.Create(parent, "Start New (Ignore First Try Status)", () => RestartNew(true), false, true);
        DebugSpacerControl.Create(parent);
        DebugValueControl.Create(parent, "Coins Collected", static () => profile.tierItemsCollected, static value => profile.tierItemsCollected = value, null, 0, 999999);
    }

    public void RestartNew(bool ignoreFirstTry)
    {
        ShowToast("New coin challenge started");
        // The order counts: the old progress is cleared before the new challenge starts, and the
        // clock jumps first so that TryStartNew runs at the event's start time. The save comes
        // last and so keeps the outcome of all of it.
        profile.Reset();
        DebugClock.JumpTo(CoinChallengeManager.GetNextEventStartTime());
        CoinChallengeManager.TryStartNew(ignoreFirstTry);
        CoinChallengeManager.RefreshStatus(false);
        Profile.Save();
    }
}

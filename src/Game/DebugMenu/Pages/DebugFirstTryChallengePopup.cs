/*
 * Starts, resets and adjusts the first try challenge. Changes go partly to the profile and partly
 * through FirstTryChallengeManager, whose status decides whether a new challenge may be started
 * and whether the clock has to move.
 */
namespace Tumblebox;

/// <summary>The challenge of levels won at the first try.</summary>
public sealed class DebugFirstTryChallengePopup : DebugPopupBase
{
    public override string title => "First Try Challenge";

    static ProfileFirstTryChallenge profile => Profile.firstTryChallenge;

    public override void CreateControls(Transform parent)
    {
        // The condition holds in each status but LOCKED and PENDING.
        DebugButtonControl.Create(parent, "Start New", StartNew, static () => FirstTryChallengeManager.status is not (FirstTryChallengeManager.Status.LOCKED or FirstTryChallengeManager.Status.PENDING),
            DebugButtonControl.Style.NORMAL, true, false);
        DebugButtonControl.Create(parent, "Reset", Reset, false, false);
        DebugButtonControl.Create(parent, "Reset Cooldown", ResetCooldown, false, true);
        DebugSpacerControl.Create(parent);
        // The setter goes through the manager instead of writing the profile, and the upper limit
        // is read once, when the controls are created.
        DebugValueControl.Create(parent, "Consecutive Wins", static () => profile.consecutiveWins, FirstTryChallengeManager.SetConsecutiveWin, null, 0, FirstTryChallengeManager.GetMaxTarget());
    }

    void StartNew()
    {
        FirstTryChallengeManager.ResetCurrentChallenge();
        // Cleared before RefreshStatus, so that the refresh meets no old cooldown; the status is
        // compared only after that.
        profile.cooldownFinishTime = profile.lastChallengeTotallyReachedTime = default;
        FirstTryChallengeManager.RefreshStatus(false);
        if (FirstTryChallengeManager.status == FirstTryChallengeManager.Status.NON_ACTIVE)
            DebugClock.JumpTo(FirstTryChallengeManager.GetNextEventStartTime());
        ShowToast("New Challenge started");
    }

    void Reset()
    {
        profile.Reset();
        ShowToast("First Try Challenge was reset");
    }

    void ResetCooldown()
    {
        // The consecutive wins and lastChallengeTotallyReachedTime are left as they are.
        profile.cooldownFinishTime = default;
        Profile.Save();
        ShowToast("Cooldown was reset");
    }
}

/*
 * Sets how many stars the star chest still needs, starts both home chests over, and gives keys for
 * the team chest. The home chests are kept in the profile, whereas team keys go out through
 * TeamChestManager.
 */
namespace Tumblebox;

/// <summary>How much is missing in home's chests, and keys for the team's.</summary>
public sealed class DebugChestsPopup : DebugPopupBase
{
    public override string title => "Chests";
    public override IReadOnlyCollection<string> keywords => ["star chest", "level chest", "team chest", "keys"];

    public override void CreateControls(Transform parent)
    {
        DebugButtonControl.Create(parent, "Reset Star & Level Chests", Reset, true, true);
        DebugSpacerControl.Create(parent);
        // The value is read through Profile each time, but the reset is bound to the chests object
        // that the profile has when this row is made.
        DebugValueControl.Create(parent, "Star Chest Remaining", static () => Profile.chests.starsLeftToCollect, static value => Profile.chests.starsLeftToCollect = value,
            Profile.chests.ResetStarsObjective, 0, 999999);
        DebugSpacerControl.Create(parent);
        DebugButtonControl.Create(parent, "Team Chest Keys +1", () => AddKeys(1), true, false);
        DebugButtonControl.Create(parent, "Team Chest Keys +10", () => AddKeys(10), false, false);
        DebugButtonControl.Create(parent, "Team Chest Keys +100", () => AddKeys(100), false, false);
        DebugButtonControl.Create(parent, "Show Team Chest Started UI", static () => PopupManager.Show("teamChestStarted"), false, true);
    }

    void Reset()
    {
        ShowToast("Player's chests progress was reset");
        Profile.chests.ResetLevelsObjective();
        Profile.chests.ResetStarsObjective();
    }

    void AddKeys(int count)
    {
        // Without an active team chest the press does nothing, and no toast appears either.
        if (!TeamChestManager.IsTeamChestActive())
            return;
        ShowToast($"Added {count} key");
        // The keys go out in one call with the player's level: +100 is a single send with a count
        // of 100, not a hundred sends.
        TeamChestManager.SendData(Profile.progress.level, 1, count);
    }
}

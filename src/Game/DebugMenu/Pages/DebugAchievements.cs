/*
 * Lets a tester raise the two achievement counters and lists the achievements that are completed.
 * A counter is saved as soon as it changes, but the manager is only asked to refresh when the page
 * is hidden, so the list below stays as it was when the controls were built.
 */
namespace Tumblebox;

/// <summary>What the player has achieved, as the advertising network is told.</summary>
public sealed class DebugAchievements : DebugPopupBase
{
    public override string title => "Achievements";

    static ProfileAchievements profile => Profile.achievements;

    public override void CreateControls(Transform parent)
    {
        DebugButtonControl.Create(parent, "Reset", () =>
        {
            Reset(profile, "Achievements data was reset");
            Reload();
        }, true, true);
        DebugSpacerControl.Create(parent);
        Add("Levels", static () => profile.levels);
        Add("Stars", static () => profile.stars);
        DebugSpacerControl.Create(parent);
        var completed = AchievementsManager.GetAllCompleted();
        DebugLabelControl.Create(parent, completed.Count == 0 ? "No Achievements Completed" : DebugNames.Count(completed.Count, "Achievement", "Completed"), DebugLabelControl.Style.HEADER, true, true);
        if (completed.Count > 0)
            DebugSpacerControl.Create(parent);
        // The two flags mark the first and the last row of the block: a single achievement gets
        // true for both, and of three only the outer ones get a true.
        for (var i = 0; i < completed.Count; i++)
            DebugLabelControl.Create(parent, Utils.ToTitleCase(completed[i]), DebugLabelControl.Style.HEADER, i == 0, i == completed.Count - 1);

        // The entry is asked for again at each read and write instead of being held, so the row
        // follows whatever entry the profile has at that moment.
        void Add(string title, Func<ProfileAchievements.AchievementTypeEntry> getEntry) => DebugValueControl.Create(parent, title, () => getEntry().count, value =>
        {
            getEntry().count = value;
            Profile.Save();
        }, null, 0, 999999);
    }

    /// <summary>What was raised here may be enough for some.</summary>
    public override void Hide()
    {
        base.Hide();
        AchievementsManager.RefreshAchievements();
    }
}

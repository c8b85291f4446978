/*
 * Puts the stored rating data on a debug page, where some fields can be edited and others only
 * read. The controls hold lambdas that go through the profile property, so reads and edits both
 * land on Profile.rating. Two buttons act on the whole: one resets the data, the other opens the
 * rating popup.
 */
namespace Tumblebox;

/// <summary>What the player thinks of the game, and how often he was asked.</summary>
public sealed class DebugRatingPopup : DebugPopupBase
{
    public override string title => "Rating";

    /// <summary>
    /// Looked up anew at each use, so the static lambdas below need no captured instance and follow
    /// Profile.rating if it is replaced.
    /// </summary>
    static ProfileRating profile => Profile.rating;

    public override void CreateControls(Transform parent)
    {
        DebugButtonControl.Create(parent, "Reset", () => Reset(profile, "Rating data was reset"), true, true);
        DebugSpacerControl.Create(parent);
        DebugButtonControl.Create(parent, "Show Popup", static () => PopupManager.Show("rateUs"), true, true);
        DebugSpacerControl.Create(parent);
        DebugValueControl.Create(parent, "Stars Rated", static () => profile.starsRated, static value => profile.starsRated = value, null, 0, 5);
        DebugValueControl.Create(parent, "Times Rated", static () => profile.ratedCounter, static value => profile.ratedCounter = value, null, 0, 2);
        DebugValueControl.Create(parent, "Rated on Level", static () => profile.lastRatedLevel, static value => profile.lastRatedLevel = value, null, 0, 5000);
        DebugDateTimeControl.Create(parent, "Last Prompt", static () => profile.lastPrompt, static date => profile.lastPrompt = date);
        DebugLabelControl.Create(parent, "Times Prompted", static () => profile.promptCounter.ToString(), true, false);
        DebugLabelControl.Create(parent, "Rated", static () => profile.rated ? "Yes" : "No", false, true);
    }
}

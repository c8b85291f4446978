/*
 * Resets the record of clicks on home's buttons and edits the date of the last one. Changes are
 * saved at once; forcing the icons also asks the home panel, if there is one, to redraw them.
 */
namespace Tumblebox;

/// <summary>Which of home's buttons were looked at today: the others say that they have news.</summary>
public sealed class DebugHomeButtonsPopup : DebugPopupBase
{
    public override string title => "Home Buttons";
    public override IReadOnlyCollection<string> keywords => ["notification icons"];

    public override void CreateControls(Transform parent)
    {
        DebugButtonControl.Create(parent, "Reset", Reset, true, false);
        DebugButtonControl.Create(parent, "Force Show Notification Icons", ShowIcons, false, true);
        DebugSpacerControl.Create(parent);
        DebugDateTimeControl.Create(parent, "Last Opened", static () => Profile.homeButtons.lastClickedDate, static date =>
        {
            Profile.homeButtons.lastClickedDate = date;
            Profile.Save();
        });
    }

    void Reset()
    {
        Profile.homeButtons.Reset();
        Profile.Save();
    }

    void ShowIcons()
    {
        Profile.homeButtons.ResetClickArray();
        Profile.Save();
        // The panel is found even while inactive. Without one only the saved clicks change, and
        // there is nothing to redraw.
        var home = Scene.Find<HomePanel>(inactive: true);
        if (home != null)
            home.ForceUpdateVisualHomeNotificationIcons();
    }
}

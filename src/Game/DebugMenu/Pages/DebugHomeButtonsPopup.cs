namespace Tumblebox;

/// <summary>Which of home's buttons were looked at today: the others say that they have news.</summary>
public sealed class DebugHomeButtonsPopup : DebugPopupBase
{
    DebugDateTimeControl m_lastDayPlayed = null!;

    public override string title => "Home Buttons";
    public override IReadOnlyCollection<string> keywords => ["notification icons"];

    public override void CreateControls(Transform parent)
    {
        DebugButtonControl.Create(parent, "Reset", Reset, true, false);
        DebugButtonControl.Create(parent, "Force Show Notification Icons", ShowIcons, false, true);
        DebugSpacerControl.Create(parent);
        m_lastDayPlayed = DebugDateTimeControl.Create(parent, "Last Opened", static () => Profile.homeButtons.lastClickedDate, static date =>
        {
            Profile.homeButtons.lastClickedDate = date;
            Profile.Save();
        });
    }

    void Reset()
    {
        Profile.homeButtons.Reset();
        Profile.Save();
        m_lastDayPlayed.Refresh();
    }

    void ShowIcons()
    {
        Profile.homeButtons.ResetClickArray();
        Profile.Save();
        var home = Scene.Find<HomePanel>(inactive: true);
        if (home != null)
            home.ForceUpdateVisualHomeNotificationIcons();
        m_lastDayPlayed.Refresh();
    }
}

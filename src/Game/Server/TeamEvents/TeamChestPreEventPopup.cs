namespace Tumblebox;

/// <summary>Whoever is in no team hears when the next chest comes, and where to find friends for it.</summary>
public sealed class TeamChestPreEventPopup : Popup
{
    [Part] Label m_timerText = null!;

    protected override void OnInit() => ShowTimeLeft(m_timerText, static () => TeamChestManager.timeLeftToNextEvent);

    protected override void OnUpdate() => CloseOnEscape();

    protected override void OnButtonClicked(string name) => Close(name != "ButtonContinue");
}

namespace Tumblebox;

/// <summary>The tournament runs, and the player has no star yet: what it is about, and the way to the first one.</summary>
public sealed class StarTournamentStartedPopup : Popup
{
    /// <summary>A star among words.</summary>
    public const string STAR_SPRITE = "<sprite name=\"StarOutline\">";

    [Part] Label m_timerText = null!;
    [Part] Label m_objectiveText = null!;

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        TextLocalization.Show(m_objectiveText, "starTournamentStartedPopupBody", STAR_SPRITE);
        ShowTimeLeft(m_timerText, static () => StarTournamentManager.timeRemaining);
    }

    protected override void OnUpdate() => CloseOnEscape();

    protected override void OnButtonClicked(string name) => Close(name != "ButtonPlay");
}

namespace Tumblebox;

/// <summary>Whoever leaves a small game has nothing to lose but its prize.</summary>
public sealed class MiniGameLevelQuitConfirmationPopup : Popup
{
    [Part] Button? m_closeButton;

    protected override void OnUpdate() => AnswerByKeys(m_closeButton);

    protected override void OnButtonClicked(string name) => Close(name is CLOSE_BUTTON or "CancelButton");
}

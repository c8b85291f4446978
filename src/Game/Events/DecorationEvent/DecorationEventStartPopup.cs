namespace Tumblebox;

/// <summary>Somebody can't sleep in a white room.</summary>
public sealed class DecorationEventStartPopup : Popup
{
    [Part] Label m_titleText = null!;
    [Part] Label m_infoText = null!;
    [Part] Label m_timerText = null!;
    [Part] Picture m_illustration = null!;

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        TextLocalization.Show(m_titleText, Profile.decorationEvent.titleID);
        TextLocalization.Show(m_infoText, $"decorationEvent{Profile.decorationEvent.currentEventId + 1:D2}StartPopupBody");
        EventIcons.Show(m_illustration, ResourcesManager.Load<Sprite>(DecorationEventManager.properties?.currentStartPopupIllustration ?? ""));
        ShowTimeLeft(m_timerText, static () => DecorationEventManager.timeRemaining);
    }

    protected override void OnUpdate() => CloseOnEscape();

    /// <summary>There is only one way on.</summary>
    protected override void OnButtonClicked(string name)
    {
        if (name == "StartButton")
            Close(false);
    }
}

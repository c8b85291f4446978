namespace Tumblebox;

/// <summary>The octopus invites to a run. There is only one way on.</summary>
public sealed class CardsShuffleStartPopup : Popup
{
    [Part] Label m_titleText = null!;
    [Part] Label m_infoText = null!;
    [Part] Picture m_eventImage = null!;

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        TextLocalization.Show(m_titleText, Profile.cardsShuffle.titleID);
        TextLocalization.Show(m_infoText, $"cardsShuffle{Profile.cardsShuffle.eventId}StartPopupInfo");
        EventIcons.Show(m_eventImage, ResourcesManager.Load<Sprite>(Profile.cardsShuffle.eventIllustrationPath));
    }

    protected override void OnButtonClicked(string name)
    {
        if (name == "StartButton")
            Close(false);
    }
}

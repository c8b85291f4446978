namespace Tumblebox;

public sealed class StarTournamentOfflinePopup : EventOfflinePopup
{
    [Part] Label m_captionText = null!;

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        base.OnShow(param);
        TextLocalization.Show(m_captionText, "starTournamentPopupCollectCaption", StarTournamentStartedPopup.STAR_SPRITE);
    }
}

namespace Tumblebox;

/// <summary>For all contests: each has its own title.</summary>
public sealed class StarTournamentOfflinePopup : EventOfflinePopup
{
    const string TITLE = "starTournamentTitle";

    [Part] Label m_title = null!;
    [Part] Label m_captionText = null!;

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        base.OnShow(param);
        var title = GetParam(param, "title", TITLE);
        TextLocalization.Show(m_title, title);
        m_captionText.sceneObject.SetActive(title == TITLE);
        TextLocalization.Show(m_captionText, "starTournamentPopupCollectCaption", StarTournamentStartedPopup.STAR_SPRITE);
    }
}

namespace Tumblebox;

/// <summary>For both tournaments: the one for crowns has another title.</summary>
public sealed class StarTournamentOfflinePopup : EventOfflinePopup
{
    [Part] Label m_title = null!;

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        base.OnShow(param);
        TextLocalization.Show(m_title, GetParam(param, "title", "starTournamentTitle"));
    }
}

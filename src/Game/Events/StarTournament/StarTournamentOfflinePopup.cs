namespace Tumblebox;

/// <summary>For all contests: each has its own title.</summary>
public sealed class StarTournamentOfflinePopup : EventOfflinePopup
{
    [Part] Label m_title = null!;

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        base.OnShow(param);
        TextLocalization.Show(m_title, GetParam(param, "title", "starTournamentTitle"));
    }
}

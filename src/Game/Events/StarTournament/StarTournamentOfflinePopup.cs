namespace Tumblebox;

/// <summary>For all contests: each has its own title.</summary>
public sealed class StarTournamentOfflinePopup : EventOfflinePopup
{
    [Part] Label m_title = null!;

    /// <summary>For a tap without a connection: says why nothing opens, and looks for one.</summary>
    /// <param name="open">What the tap was for.</param>
    public static void Explain(Action open, string titleID) => PopupManager.Show("starTournamentOffline", IfWanted(open), "title", titleID);

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        base.OnShow(param);
        TextLocalization.Show(m_title, GetParam(param, "title", "starTournamentTitle"));
    }
}

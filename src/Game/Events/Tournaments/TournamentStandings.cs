namespace Tumblebox;

/// <summary>All players of a tournament, best first. A tap on the player's own row leads to the nickname.</summary>
public sealed class TournamentStandings : RankedList
{
    /// <summary>The rows' template.</summary>
    public Template element { get; set; } = null!;

    public void Show(StarTournamentPlayer[]? players)
    {
        Clear();
        foreach (var player in players ?? [])
            Add<TournamentListElement>(element, player.isUser, row => row.Init(player, OnElementClicked, view));
    }

    void OnElementClicked(TournamentListElement clicked) => PopupManager.Show("nickname", (_, _) =>
    {
        foreach (var row in GetAllInChildren<TournamentListElement>(inactive: true))
        {
            if (row.player.isUser)
                row.RefreshUserNickName();
        }
    });
}

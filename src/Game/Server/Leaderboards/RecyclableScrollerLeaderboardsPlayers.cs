namespace Tumblebox;

/// <summary>The best players, for a list that makes only the rows that one sees.</summary>
public sealed class RecyclableScrollerLeaderboardsPlayers(GameLeaderboardsEntryResponse[] players, bool isCurrentSeason, LeaderboardsList list) : IRowSource
{
    public int GetItemCount() => players.Length;
    public void SetCell(SceneObject cell, int index) => cell.Get<LeaderboardsPlayerListElement>()!.ConfigureCell(players[index], index + 1, isCurrentSeason, list);
}

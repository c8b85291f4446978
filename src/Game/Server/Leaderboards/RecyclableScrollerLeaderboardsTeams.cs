namespace Tumblebox;

/// <summary>The best teams, for a list that makes only the rows that one sees.</summary>
public sealed class RecyclableScrollerLeaderboardsTeams(GameLeaderboardsTeamsEntryResponse[] teams, bool isCurrentSeason, LeaderboardsList list) : IRowSource
{
    public int GetItemCount() => teams.Length;
    public void SetCell(SceneObject cell, int index) => cell.Get<LeaderboardsTeamListElement>()!.ConfigureCell(teams[index], index + 1, isCurrentSeason, list);
}

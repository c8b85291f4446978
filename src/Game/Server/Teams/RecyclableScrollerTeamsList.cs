namespace Tumblebox;

/// <summary>The teams of a list, which makes only the rows that one sees.</summary>
public sealed class RecyclableScrollerTeamsList : IRowSource
{
    readonly List<SearchTeamEntryResponse> m_dataList = [];

    public void AddData(SearchTeamEntryResponse[] teams) => m_dataList.AddRange(teams);
    public void ClearData() => m_dataList.Clear();
    public int GetItemCount() => m_dataList.Count;
    public void SetCell(SceneObject cell, int index) => cell.Get<TeamListElement>()!.ConfigureCell(m_dataList[index]);
}

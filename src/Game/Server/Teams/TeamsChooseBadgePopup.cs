namespace Tumblebox;

/// <summary>All badges that a team can have, in rows of which only those in sight are made.</summary>
public sealed class TeamsChooseBadgePopup : Popup, IRowSource
{
    [Part("ScrollView")] RowList m_rows = null!;

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        m_rows.source = this;
        m_rows.Reload();
    }

    protected override void OnUpdate() => CloseOnEscape();

    protected override void OnButtonClicked(string name) => Close(true);

    int IRowSource.GetItemCount() => TeamBadgeElement.MAX_BADGES / TeamBadgeRow.BADGES;
    void IRowSource.SetCell(SceneObject cell, int index) => cell.Get<TeamBadgeRow>()!.Show(index * TeamBadgeRow.BADGES + 1, badge => Close(false, "BadgeId", badge));
}

namespace Tumblebox;

/// <summary>Every value of the configuration, to be changed while the game runs. Only the rows that one sees are made: there are a thousand.</summary>
public sealed class DebugConfigPopup : DebugPopupBase, IRowSource
{
    const string LIST_PATH = "Templates/UI/Debug/DebugConfigList";

    string[] m_keys = [];
    string[] m_found = [];
    RowList m_list = null!;

    public override string title => "Configuration";

    public override void CreateControls(Transform parent)
    {
        var search = DebugSearchControl.Create(parent, s => ApplyFilter(s.ToLowerInvariant()));
        m_keys = m_found = [.. Config.rawEntries.Keys.Order(StringComparer.OrdinalIgnoreCase)];
        m_list = ResourcesManager.Load<Template>(LIST_PATH)!.Create(parent).Get<RowList>()!;
        // The search stays in sight: the list rolls within what is left of the page.
        var page = parent.sceneObject.GetInParents<ScrollView>()!.rectTransform.size.Y;
        m_list.rectTransform.size = m_list.rectTransform.size with { Y = page - search.rectTransform.size.Y - parent.sceneObject.Get<Stack>()!.padding.Y };
        m_list.source = this;
        m_list.Reload();
    }

    public void ApplyFilter(string s)
    {
        m_found = [.. m_keys.Where(key => key.ToLowerInvariant().Contains(s))];
        m_list.Reload();
    }

    int IRowSource.GetItemCount() => m_found.Length;

    void IRowSource.SetCell(SceneObject cell, int index) => cell.Get<DebugConfigPopupElement>()!.key = m_found[index];
}

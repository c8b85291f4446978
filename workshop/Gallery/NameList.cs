namespace Tumblebox.Workshop;

/// <summary>A long list of names to tap on, with a field that finds some of them.</summary>
public sealed class NameList : Component, IRowSource
{
    readonly List<string> m_shown = [];
    IReadOnlyList<string> m_names = [];
    [Part] RowList m_rows = null!;
    [Part] TextField m_search = null!;

    public event Action<string>? OnChosen;

    public IReadOnlyList<string> names
    {
        get => m_names;
        set
        {
            m_names = value;
            Filter(m_search.text);
        }
    }

    public int GetItemCount() => m_shown.Count;

    public void SetCell(SceneObject cell, int index)
    {
        var name = m_shown[index];
        cell.GetInChildren<Label>(inactive: true)!.text = name;
        var button = cell.Get<Button>()!;
        button.RemoveAllListeners();
        button.AddListener(() => Events.Raise(OnChosen, name));
    }

    protected override void Wake()
    {
        m_rows.source = this;
        m_search.OnChanged += Filter;
    }

    void Filter(string text)
    {
        m_shown.Clear();
        m_shown.AddRange(m_names.Where(name => name.Contains(text.Trim(), StringComparison.OrdinalIgnoreCase)));
        m_rows.Reload();
    }
}

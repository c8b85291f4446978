namespace Tumblebox;

/// <summary>What a feature has planned, by name or by date, to choose from.</summary>
sealed class DebugCatalogue
{
    public enum SortOrder { NAME, DATE }

    /// <param name="id">Shown in words.</param>
    public readonly record struct Entry(string id, DateTime start);

    readonly IReadOnlyList<Entry> m_entries;
    readonly DebugToggleGroupControl m_toggleGroup;
    SortOrder m_sortOrder;

    /// <param name="getCurrent">The id of what runs now; empty when nothing does.</param>
    public DebugCatalogue(Transform parent, IEnumerable<Entry> entries, Func<string> getCurrent, Action<string> onChosen, SortOrder sortOrder = SortOrder.NAME)
    {
        m_entries = [.. entries];
        m_sortOrder = sortOrder;
        var orders = Enum.GetValues<SortOrder>();
        DebugRadioButtonsControl.Create(parent, "Sort By", [.. orders.Select(static order => DebugNames.Of(order))], [.. orders.Cast<object>()], () => m_sortOrder, Sort);
        m_toggleGroup = DebugToggleGroupControl.Create(parent, null, null, getCurrent, id =>
        {
            if (id is string { Length: > 0 } chosen)
                onChosen(chosen);
        }, true, true);
        Sort(sortOrder);
    }

    public void Refresh() => m_toggleGroup.Refresh();

    void Sort(object order)
    {
        m_sortOrder = (SortOrder)order;
        var sorted = m_sortOrder == SortOrder.NAME ? m_entries.OrderBy(static entry => entry.id, StringComparer.OrdinalIgnoreCase) : m_entries.OrderBy(static entry => entry.start);
        string[] ids = [.. sorted.Select(static entry => entry.id)];
        m_toggleGroup.SetContent([.. ids.Select(Utils.ToTitleCase)], ids, true, true);
    }
}

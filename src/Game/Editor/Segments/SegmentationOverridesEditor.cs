namespace Tumblebox;

/// <summary>How the level differs for some players: a row for each skill group, and more if somebody wants them.</summary>
public sealed class SegmentationOverridesEditor : Component
{
    readonly List<SegmentationOverrideEditor> m_overrides = [];
    Action m_valueChangeCallback = null!;
    [Part] Transform m_container = null!;
    [Part] Button m_addOverrideButton = null!;

    public void Init(Action valueChangeCallback)
    {
        m_valueChangeCallback = valueChangeCallback;
        m_addOverrideButton.AddListener(AddOverride);
    }

    /// <summary>
    /// Tells nobody. Entries stay in their order, whichever groups they are for: the first that fits a player counts. A group that has none gets its row behind
    /// the one before.
    /// </summary>
    public void Load(SegmentationOverridesProperties? overrides)
    {
        foreach (var row in m_overrides)
            row.sceneObject.Destroy();
        m_overrides.Clear();
        var entries = overrides?.overrides?.ToList() ?? [];
        var place = Math.Max(0, entries.FindIndex(static entry => entry.skillSegment != SegmentationManager.SkillSegment.UNKNOWN));
        for (var skill = SegmentationManager.SkillSegment.GROUP_1; skill <= SegmentationManager.SkillSegment.GROUP_5; skill++)
        {
            if (!entries.Exists(entry => entry.skillSegment == skill))
                entries.Insert(place, Make(skill));
            place = entries.FindLastIndex(entry => entry.skillSegment == skill) + 1;
        }
        entries.ForEach(Add);
        Refresh();
    }

    public SegmentationOverridesProperties Save() => new([.. m_overrides.Select(static row => row.Save())]);

    /// <summary>Shows again which of them holds for the present player.</summary>
    public void Refresh()
    {
        foreach (var row in m_overrides)
            row.Refresh();
    }

    void AddOverride()
    {
        Add(Make(SegmentationManager.SkillSegment.UNKNOWN));
        OnOverrideChanged();
    }

    void Add(SegmentationOverrideProperties entry)
    {
        m_overrides.Add(SegmentationOverrideEditor.Create(m_container, entry, OnOverrideChanged, OnOverrideSelected, OnOverrideRemoved));
        m_addOverrideButton.transform.SetAsLastSibling();
    }

    void OnOverrideChanged()
    {
        Refresh();
        m_valueChangeCallback();
    }

    /// <summary>The player himself becomes one of that group, so that its maker can play it. The level stays as it is.</summary>
    void OnOverrideSelected(SegmentationOverrideEditor row)
    {
        SegmentationManager.SetSourceSegment(SegmentationManager.SourceSegment.UNKNOWN);
        SegmentationManager.SetSkillSegment(row.skillSegment, overrideMetrics: true);
        Refresh();
    }

    void OnOverrideRemoved(SegmentationOverrideEditor row)
    {
        m_overrides.Remove(row);
        row.sceneObject.Destroy();
        OnOverrideChanged();
    }

    static SegmentationOverrideProperties Make(SegmentationManager.SkillSegment skill) =>
        new(SegmentationOverrides.Platform.ALL, SegmentationManager.SourceSegment.UNKNOWN, skill, 1, 1, 1);
}

namespace Tumblebox;

/// <summary>Asks for an item of the catalogue; also for any that has a tag, or for any at all.</summary>
public sealed class LevelEditorSelectItemPopup : LevelEditorPopup
{
    readonly List<LevelEditorSelectItemElement> m_elements = [];
    bool m_hasSpecial;
    bool m_hasTags;
    DebugSearchControl m_search = null!;
    [Part] Transform m_searchContainer = null!;
    [Part] Transform m_container = null!;
    [Part] ScrollView m_view = null!;

    /// <summary>As the catalogue writes its names: without blanks.</summary>
    string wanted => m_search.text.Replace(" ", "").ToLowerInvariant();

    protected override void OnInit() => m_search = DebugSearchControl.Create(m_searchContainer, _ => ApplyFilter(), AnswerFirst);

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        m_hasSpecial = GetParam(param, "special", true);
        m_hasTags = GetParam(param, "tags", true);
        if (m_elements.Count == 0)
            Fill();
        m_search.Clear();
        ApplyFilter();
        m_search.Focus();
    }

    void Fill()
    {
        Add(Item.RANDOM_ID, null);
        foreach (var tag in ItemManager.GetTagsKeys().Order(StringComparer.Ordinal))
            Add(Item.PRE_TAG + tag, null);
        // A row's container makes boxes, around its toys. Those of the catalogue would be empty.
        foreach (var item in ItemManager.properties.Where(static item => item.type != Item.Type.RESERVED && !Item.IsContainer(item.type)))
            Add(item.id, item.tags);
    }

    void Add(string id, List<string>? tags) => m_elements.Add(LevelEditorSelectItemElement.Create(m_container, id, Answer, tags));

    void ApplyFilter()
    {
        foreach (var element in m_elements)
        {
            var isOffered = ItemFace.IsTag(element.id) ? m_hasTags : m_hasSpecial || !ItemManager.IsSpecialItem(element.id);
            element.sceneObject.SetActive(isOffered && element.Matches(wanted));
        }
        m_view.normalizedPosition = Vector2.UnitY;
    }

    /// <summary>A name that was typed whole means its own toy, and not one before it that has the name within.</summary>
    void AnswerFirst()
    {
        var first = m_elements.Where(static element => element.sceneObject.activeSelf)
            .OrderByDescending(element => element.id.Equals(wanted, StringComparison.OrdinalIgnoreCase)).FirstOrDefault();
        if (first != null)
            Answer(first.id);
    }

    void Answer(string id) => Close(false, "item", id);
}

namespace Tumblebox;

/// <summary>Which items have which tag. A tag is there as long as an item has it.</summary>
public sealed class LevelEditorTagManagerPopup : LevelEditorPopup
{
    readonly Dictionary<string, LevelEditorTagManagerTagElement> m_tags = [];
    string m_selected = "";
    bool m_isChanged;
    [Part] Transform m_tagsContainer = null!;
    [Part] Transform m_itemsContainer = null!;
    [Part] Label m_tagText = null!;
    [Part] Label m_faultText = null!;
    [Part] Button m_addItemButton = null!;

    /// <summary>Without parameters, also when an item was picked in the popup above: what is there stays.</summary>
    protected override void OnShow(Dictionary<string, object?>? param)
    {
        if (m_tags.Count == 0)
            ShowTags();
    }

    protected override void OnButtonClicked(string name)
    {
        switch (name)
        {
            case CLOSE_BUTTON:
                var isChanged = m_isChanged;
                m_isChanged = false;
                Close(!isChanged);
                break;
            case "NewTagButton":
                PopupManager.Show("levelEditorNewTag", OnNewTagPopupClosed);
                break;
            case "AddItemButton":
                PickItem();
                break;
        }
    }

    void ShowTags()
    {
        m_tagsContainer.DestroyChildren();
        m_tags.Clear();
        foreach (var tag in ItemManager.GetTagsKeys().Order(StringComparer.Ordinal))
            m_tags[tag] = LevelEditorTagManagerTagElement.Create(m_tagsContainer, tag, Select);
        // One that has just lost its last toy stays, too: the next click would take a toy from another.
        Select(m_selected.Length > 0 ? m_selected : m_tags.Keys.FirstOrDefault(""));
    }

    void Select(string tag)
    {
        m_selected = tag;
        foreach (var (id, element) in m_tags)
            element.selected = id == tag;
        m_tagText.text = Label.Escape(tag);
        m_addItemButton.interactable = tag.Length > 0;
        m_itemsContainer.DestroyChildren();
        foreach (var item in ItemManager.GetPropertiesByTag(tag))
            LevelEditorTagManagerItemElement.Create(m_itemsContainer, item.id, OnItemChanged, id => OnItemChanged(id, ""));
    }

    /// <summary>A new tag begins with its first item.</summary>
    void OnNewTagPopupClosed(bool canceled, Dictionary<string, object?>? param)
    {
        if (canceled)
            return;
        Select(GetParam(param, "tag", ""));
        PickItem();
    }

    void PickItem() => PopupManager.Show("levelEditorSelectItem", OnSelectItemPopupClosed, "tags", false, "special", false);

    void OnSelectItemPopupClosed(bool canceled, Dictionary<string, object?>? param)
    {
        if (!canceled)
            OnItemChanged("", GetParam(param, "item", ""));
    }

    /// <param name="old">Loses the tag; empty for none.</param>
    /// <param name="changed">Gets it.</param>
    void OnItemChanged(string old, string changed)
    {
        ItemManager.GetProperties(old)?.tags.Remove(m_selected);
        if (ItemManager.GetProperties(changed) is { } item && !item.tags.Contains(m_selected))
            item.tags.Add(m_selected);
        m_isChanged = true;
        try
        {
            ItemManager.Save();
            m_faultText.text = "";
        }
        catch (Exception error) when (SafeFile.IsRefusal(error))
        {
            m_faultText.text = Label.Escape($"Not saved: {error.Message}");
        }
        // It lists tags, too: the next time it is made anew.
        PopupManager.DestroyPopup("levelEditorSelectItem");
        ShowTags();
    }
}

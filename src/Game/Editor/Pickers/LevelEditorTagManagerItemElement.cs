namespace Tumblebox;

/// <summary>An item that has the selected tag.</summary>
public sealed class LevelEditorTagManagerItemElement : Component
{
    const string TEMPLATE_PATH = "Templates/UI/LevelEditor/LevelEditorTagManagerItemElement";

    Action<string, string> m_valueChangeCallback = null!;
    [Part] Picture m_itemImage = null!;
    [Part] Label m_itemIDText = null!;
    [Part] Button m_itemButton = null!;
    [Part] Button m_removeButton = null!;

    public string id { get; set; } = "";

    /// <param name="valueChangeCallback">Told which item was there and which one takes its place.</param>
    public static LevelEditorTagManagerItemElement Create(Transform parent, string id, Action<string, string> valueChangeCallback, Action<string> removeCallback)
    {
        var row = ResourcesManager.Load<Template>(TEMPLATE_PATH)!.Create(parent).Get<LevelEditorTagManagerItemElement>()!;
        row.name = id;
        row.m_valueChangeCallback = valueChangeCallback;
        row.Show(id);
        row.m_itemButton.AddListener(() => PopupManager.Show("levelEditorSelectItem", row.OnSelectItemPopupClosed, "tags", false, "special", false));
        row.m_removeButton.AddListener(() => removeCallback(row.id));
        return row;
    }

    void Show(string id)
    {
        this.id = id;
        ItemFace.Show(id, m_itemImage, m_itemIDText);
    }

    void OnSelectItemPopupClosed(bool canceled, Dictionary<string, object?>? param)
    {
        var chosen = canceled ? "" : View.GetParam(param, "item", "");
        if (ItemFace.IsRandom(chosen) || ItemFace.IsTag(chosen))
            return;
        var old = id;
        Show(chosen);
        m_valueChangeCallback(old, chosen);
    }
}

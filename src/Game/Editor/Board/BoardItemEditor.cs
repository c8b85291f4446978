namespace Tumblebox;

/// <summary>Toys that fill the heap.</summary>
public sealed class BoardItemEditor : ItemEditor
{
    const int MAX_VALUE = 999;
    const string TEMPLATE_PATH = "Templates/UI/LevelEditor/BoardItemEditor";

    [Part] ModifierEditor m_modifierEditor = null!;

    protected override int maxValue => MAX_VALUE;

    bool canModify => !ItemManager.IsSpecialItem(id);
    bool canContain => ItemManager.GetItemType(id) != Item.Type.DYNAMITE;

    public static BoardItemEditor Create(Transform parent, BoardItemProperties item, Action valueChangeCallback, Action<ItemEditor> removeCallback, Func<string?> getShape)
    {
        var row = ResourcesManager.Load<Template>(TEMPLATE_PATH)!.Create(parent).Get<BoardItemEditor>()!;
        row.name = item.id;
        (row.m_valueChangeCallback, row.m_removeCallback, row.m_getShape) = (valueChangeCallback, removeCallback, getShape);
        row.m_modifierEditor.Init(valueChangeCallback, item.id, item.modifier);
        row.Init(item.id, item.count, item.container, item.shape);
        return row;
    }

    public BoardItemProperties Save() => new(id, count, m_containerEditor.container, m_modifierEditor.modifier, m_shapeAreaEditor.area);

    protected override void PickItem() => PopupManager.Show("levelEditorSelectItem", OnSelectItemPopupClosed);

    protected override void ShowItem()
    {
        base.ShowItem();
        m_modifierEditor.item = id;
        m_modifierEditor.sceneObject.SetActive(canModify);
        m_containerEditor.sceneObject.SetActive(canContain);
    }

    protected override void OnItemChosen()
    {
        if (!canModify)
            m_modifierEditor.modifier = Item.Modifier.NONE;
        if (!canContain)
            m_containerEditor.container = Item.Container.NONE;
    }
}

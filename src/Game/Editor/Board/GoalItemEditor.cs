namespace Tumblebox;

/// <summary>Toys that the player has to find.</summary>
public sealed class GoalItemEditor : ItemEditor
{
    const int MAX_VALUE = 99;
    const string TEMPLATE_PATH = "Templates/UI/LevelEditor/GoalItemEditor";

    protected override int maxValue => MAX_VALUE;

    public static GoalItemEditor Create(Transform parent, GoalItemProperties item, Action valueChangeCallback, Action<ItemEditor> removeCallback, Func<string?> getShape)
    {
        var row = ResourcesManager.Load<Template>(TEMPLATE_PATH)!.Create(parent).Get<GoalItemEditor>()!;
        row.name = item.id;
        (row.m_valueChangeCallback, row.m_removeCallback, row.m_getShape) = (valueChangeCallback, removeCallback, getShape);
        row.Init(item.id, Math.Min(item.count, MAX_VALUE), item.container, item.shape);
        return row;
    }

    public GoalItemProperties Save() => new(id, count, m_containerEditor.container, m_shapeAreaEditor.area);

    protected override void PickItem() => PopupManager.Show("levelEditorSelectItem", OnSelectItemPopupClosed, "special", false);
}

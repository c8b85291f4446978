namespace Tumblebox;

public sealed class LevelEditorSelectModifierPopup : LevelEditorSelectionPopup<Item.Modifier>
{
    protected override string key => "modifier";
}

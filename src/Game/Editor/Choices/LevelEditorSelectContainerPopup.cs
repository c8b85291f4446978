namespace Tumblebox;

public sealed class LevelEditorSelectContainerPopup : LevelEditorSelectionPopup<Item.Container>
{
    protected override string key => "container";
}

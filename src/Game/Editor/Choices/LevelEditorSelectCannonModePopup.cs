namespace Tumblebox;

public sealed class LevelEditorSelectCannonModePopup : LevelEditorSelectionPopup<Cannon.Mode>
{
    protected override string key => "mode";
}

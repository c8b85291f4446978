namespace Tumblebox;

public sealed class LevelEditorSelectPlatformPopup : LevelEditorSelectionPopup<SegmentationOverrides.Platform>
{
    protected override string key => "platform";
}

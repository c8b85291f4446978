namespace Tumblebox;

public sealed class LevelEditorSelectSourceSegmentPopup : LevelEditorSelectionPopup<SegmentationManager.SourceSegment>
{
    protected override string key => "source";
}

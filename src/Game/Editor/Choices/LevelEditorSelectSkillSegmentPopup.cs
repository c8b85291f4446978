namespace Tumblebox;

public sealed class LevelEditorSelectSkillSegmentPopup : LevelEditorSelectionPopup<SegmentationManager.SkillSegment>
{
    protected override string key => "skill";
}

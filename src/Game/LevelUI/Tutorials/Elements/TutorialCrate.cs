namespace Tumblebox;

/// <summary>A crate bursts when it is flung against a wall.</summary>
public sealed class TutorialCrate() : TutorialSpecialElement(Item.Type.CRASH_CRATE)
{
    protected override Vector3 GetHandAnimationTargetPosition()
    {
        var room = level.board.bounds;
        return new(room.min.X, 0, room.center.Z);
    }
}

namespace Tumblebox;

/// <summary>A crate bursts when it is flung against a wall.</summary>
public sealed class TutorialCrate() : TutorialSpecialElement(Item.Type.CRASH_CRATE)
{
    /// <summary>So far from the wall a hand gets quick enough.</summary>
    const float LEAST_RUN = 2;

    protected override Vector3 GetHandAnimationTargetPosition()
    {
        var room = level.board.bounds;
        return new(room.min.X, 0, room.center.Z);
    }

    /// <summary>Whoever has carried it to the wall and put it down there couldn't fling it any more.</summary>
    protected override void WatchItem()
    {
        if (m_item != null && m_item.affectedByBoosts && m_item.transform.position.X < GetHandAnimationTargetPosition().X + LEAST_RUN)
            PlaceItem(m_item, itemPosition);
        base.WatchItem();
    }
}

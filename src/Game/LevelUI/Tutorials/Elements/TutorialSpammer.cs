namespace Tumblebox;

/// <summary>A crazy crate throws copies of a toy until it is delivered.</summary>
public sealed class TutorialSpammer() : TutorialSpecialElement(Item.Type.NORMAL)
{
    protected override void HandleStart() => Pause<Spammer>(true);
    protected override void HandleEnd() => Pause<Spammer>(false);

    /// <summary>One whose copies are of no use.</summary>
    protected override Item? FindItem()
    {
        var wanted = Heap.FindWanted(level.goals);
        return FindItem(item => item.modifier == Item.Modifier.SPAMMER && !wanted.Contains(item.id));
    }
}

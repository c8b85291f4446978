namespace Tumblebox;

/// <summary>Nobody knows what a mystery box holds until it is delivered.</summary>
public sealed class TutorialMysteryBox() : TutorialSpecialElement(Item.Type.MYSTERY_BOX)
{
    /// <summary>Rather one with the toy in it that is asked for first.</summary>
    protected override Item? FindItem()
    {
        var wanted = FindFirstGoal();
        var box = FindItem(item => item.type == Item.Type.MYSTERY_BOX && item.container!.Contains(wanted));
        return box != null ? box : base.FindItem();
    }
}

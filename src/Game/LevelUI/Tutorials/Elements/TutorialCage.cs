namespace Tumblebox;

/// <summary>A cage is opened by the drop target.</summary>
public sealed class TutorialCage() : TutorialSpecialElement(Item.Type.CAGE)
{
    /// <summary>With the toy in it that is asked for first.</summary>
    protected override Item? FindItem()
    {
        var wanted = FindFirstGoal();
        return FindItem(item => item.type == Item.Type.CAGE && item.container!.Contains(wanted));
    }
}

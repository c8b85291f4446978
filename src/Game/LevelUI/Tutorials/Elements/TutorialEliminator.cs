namespace Tumblebox;

/// <summary>A toy that glows takes all others of its kind along.</summary>
public sealed class TutorialEliminator() : TutorialSpecialElement(Item.Type.NORMAL)
{
    protected override Item? FindItem() => FindItem(static item => item.modifier == Item.Modifier.ELIMINATOR);
}

namespace Tumblebox;

/// <summary>All dynamite goes off when its detonator is delivered.</summary>
public sealed class TutorialDynamite() : TutorialSpecialElement(Item.Type.DETONATOR)
{
    /// <summary>The player has to see what it is for.</summary>
    protected override Item? FindItem()
    {
        var dynamite = level.board.FindItems(static item => item.type == Item.Type.DYNAMITE).MinBy(static item => item.transform.position.X);
        if (dynamite == null)
            return null;
        ShowPurpose(dynamite);
        return base.FindItem();
    }
}

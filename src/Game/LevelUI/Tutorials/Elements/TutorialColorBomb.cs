namespace Tumblebox;

/// <summary>A paint bomb has to be delivered before it goes off.</summary>
public sealed class TutorialColorBomb() : TutorialSpecialElement(Item.Type.COLOR_BOMB)
{
    protected override void RegisterEventHandlers()
    {
        base.RegisterEventHandlers();
        ColorBomb.OnExploded += OnExploded;
    }

    protected override void ReleaseEventHandlers()
    {
        base.ReleaseEventHandlers();
        ColorBomb.OnExploded -= OnExploded;
    }

    void OnExploded(ColorBomb bomb) => OnInteraction();
}

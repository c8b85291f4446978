namespace Tumblebox;

public sealed class ElementCardDetonator : ElementCard
{
    public override Type type => Type.DETONATOR;

    protected override bool IsOne(Item item) => item.type == Item.Type.DETONATOR;
}

namespace Tumblebox;

public sealed class ElementCardPinata : ElementCard
{
    public override Type type => Type.PINATA;

    protected override bool IsOne(Item item) => item.type == Item.Type.PINATA;
}

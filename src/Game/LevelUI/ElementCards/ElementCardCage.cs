namespace Tumblebox;

public sealed class ElementCardCage : ElementCard
{
    public override Type type => Type.CAGE;

    protected override bool IsOne(Item item) => item.type == Item.Type.CAGE;
}

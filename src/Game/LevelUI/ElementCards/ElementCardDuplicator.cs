namespace Tumblebox;

public sealed class ElementCardDuplicator : ElementCard
{
    public override Type type => Type.DUPLICATOR;

    protected override bool IsOne(Item item) => item.type == Item.Type.DUPLICATOR;
}

namespace Tumblebox;

public sealed class ElementCardCrate : ElementCard
{
    public override Type type => Type.CRATE;

    protected override bool IsOne(Item item) => item.type == Item.Type.CRASH_CRATE;
}

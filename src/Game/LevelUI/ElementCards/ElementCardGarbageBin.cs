namespace Tumblebox;

public sealed class ElementCardGarbageBin : ElementCard
{
    public override Type type => Type.GARBAGE_BIN;

    protected override bool IsOne(Item item) => item.type == Item.Type.GARBAGE_BIN;
}

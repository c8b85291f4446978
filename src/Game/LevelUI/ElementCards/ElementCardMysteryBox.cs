namespace Tumblebox;

public sealed class ElementCardMysteryBox : ElementCard
{
    public override Type type => Type.MYSTERY_BOX;

    protected override bool IsOne(Item item) => item.type == Item.Type.MYSTERY_BOX;
}

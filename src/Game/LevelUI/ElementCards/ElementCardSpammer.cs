namespace Tumblebox;

public sealed class ElementCardSpammer : ElementCard
{
    public override Type type => Type.SPAMMER;

    protected override bool IsOne(Item item) => item.modifier == Item.Modifier.SPAMMER;
}

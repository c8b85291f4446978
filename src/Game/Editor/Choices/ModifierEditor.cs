namespace Tumblebox;

/// <summary>What the toys of a row do besides lying there.</summary>
public sealed class ModifierEditor : ChoiceEditor<Item.Modifier>
{
    /// <summary>By value.</summary>
    static readonly string[] TEXT = ["", "ELIMINATOR", "SPAMMER"];
    static readonly Color32[] BACKROUND_COLOR = [NOTHING, new(255, 155, 10), new(191, 90, 242)];

    public Item.Modifier modifier { get => value; set => this.value = value; }

    protected override string popup => "levelEditorSelectModifier";
    protected override string key => "modifier";

    /// <summary>An eliminator takes away all toys of its own kind, so it needs a certain one.</summary>
    public override List<Item.Modifier> GetFilter()
    {
        List<Item.Modifier> hidden = [];
        var isSpecial = ItemManager.IsSpecialItem(item);
        if (isSpecial || ItemFace.IsRandom(item) || ItemFace.IsTag(item))
            hidden.Add(Item.Modifier.ELIMINATOR);
        if (isSpecial)
            hidden.Add(Item.Modifier.SPAMMER);
        return hidden;
    }

    protected override (string text, Color32 background) GetLook(Item.Modifier value) => (TEXT[(int)value], BACKROUND_COLOR[(int)value]);
}

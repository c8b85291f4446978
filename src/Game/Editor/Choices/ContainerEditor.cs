namespace Tumblebox;

/// <summary>What the toys of a row lie in.</summary>
public sealed class ContainerEditor : ChoiceEditor<Item.Container>
{
    static readonly Color32 BLUE = new(10, 132, 255);
    static readonly Color32 VIOLET = new(191, 90, 242);
    static readonly Color32 BROWN = new(172, 142, 104);
    static readonly Color32 RED = new(255, 69, 58);
    static readonly Color32 YELLOW = new(255, 214, 10);

    /// <summary>By value.</summary>
    static readonly string[] TEXT =
    [
        "", "CRATE", "CAGE", "CHEST S", "CHEST L", "BOX #1", "BOX #2", "BOX #3", "BOX #4", "BOX #5",
        "PINATA #1", "PINATA #2", "PINATA #3", "PINATA #4", "PINATA #5",
    ];

    static readonly Color32[] BACKROUND_COLOR =
    [
        NOTHING, new(255, 55, 95), new(100, 210, 255), new(48, 209, 88), new(255, 159, 10),
        BLUE, VIOLET, BROWN, RED, YELLOW, BLUE, VIOLET, BROWN, RED, YELLOW,
    ];

    public Item.Container container { get => value; set => this.value = value; }

    protected override string popup => "levelEditorSelectContainer";
    protected override string key => "container";

    /// <summary>What opens a container must not be inside one of its kind.</summary>
    public override List<Item.Container> GetFilter() => ItemManager.GetProperties(item)?.type switch
    {
        Item.Type.KEY => [Item.Container.SMALL_CHEST, Item.Container.LARGE_CHEST],
        Item.Type.BAT => [Item.Container.PINATA_1, Item.Container.PINATA_2, Item.Container.PINATA_3, Item.Container.PINATA_4, Item.Container.PINATA_5],
        _ => [],
    };

    protected override (string text, Color32 background) GetLook(Item.Container value) => (TEXT[(int)value], BACKROUND_COLOR[(int)value]);
}

namespace Tumblebox;

/// <summary>A box of surprises. Until it is built, they lie free, so that every level can be won.</summary>
[NotRunning]
public sealed class MysteryBox : Component
{
    public static Item? Create(Board board, List<Item.GenerationParams> items)
    {
        foreach (var entry in items[1..])
            board.AddItem(entry, onTop: false);
        return ItemManager.Create(items[0], board);
    }

    public Item[] Open() => [];
}

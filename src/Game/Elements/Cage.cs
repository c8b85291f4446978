namespace Tumblebox;

/// <summary>A cage that shows the item in it. Until it is built, the item lies free, so that every level can be won.</summary>
[NotRunning]
public sealed class Cage : Component
{
    public static Item? Create(Board board, Item.GenerationParams generationParams) => ItemManager.Create(generationParams, board);

    public Item? Open(Collector collector) => null;
}

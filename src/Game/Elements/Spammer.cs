namespace Tumblebox;

/// <summary>A crate that keeps making copies of an item. Until it is built, there is just the item.</summary>
[NotRunning]
public sealed class Spammer : Component
{
    public static Item? Create(Board p_board, ItemProperties properties, Item.GenerationParams generationParams) =>
        Item.Create(p_board, properties, (Item.GenerationParams?)null);
}

namespace Tumblebox;

/// <summary>A closed crate around an item. Until it is built, the item lies free, so that every level can be won.</summary>
[NotRunning]
public sealed class CrashCrate : Component
{
    public static event Action<CrashCrate> OnBroken { add { } remove { } }

    public static Item? Create(Board board, Item.GenerationParams generationParams) => ItemManager.Create(generationParams, board);

    public void Collect() { }
}

namespace Tumblebox;

/// <summary>A piñata full of items. Until it is built, they lie free, so that every level can be won.</summary>
[NotRunning]
public sealed class Pinata : Component
{
    public static event Action<Pinata> OnOpened { add { } remove { } }

    public static Item? Create(Board board, List<Item.GenerationParams> items) => MysteryBox.Create(board, items);
}

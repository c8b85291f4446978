namespace Tumblebox;

/// <summary>The board's chest, which keys open. Until it is built, its items lie free, so that every level can be won.</summary>
[NotRunning]
public sealed class TreasureChest : Component
{
    public enum Size { SMALL, LARGE }

    /// <summary>What opens a chest, by its size.</summary>
    public static readonly string[][] KEY_ITEM_IDS = [["chestKeyS"], ["chestKeyL1", "chestKeyL2", "chestKeyL3"]];

    Board m_board = null!;

    public static event Action<TreasureChest> OnOpened { add { } remove { } }

    public bool isActive => false;
    public int count => 0;

    public void Init(Board board) => m_board = board;

    public void Reset() { }

    public void Load(Size size, List<Item.GenerationParams> items)
    {
        foreach (var entry in items)
            m_board.AddItem(entry, onTop: false);
    }

    public JsonNode Serialize() => JsonNode.NewObject();

    public void Deserialize(JsonNode json) { }
}

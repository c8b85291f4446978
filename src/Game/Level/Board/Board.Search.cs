namespace Tumblebox;

public partial class Board
{
    /// <summary>In the board's order.</summary>
    public List<Item> FindItems(Predicate<Item> match) => [.. (m_items ?? []).Where(item => item != null && match(item))];

    public bool HasPinataWith(List<string> ids) => FindItems(item => item.type == Item.Type.PINATA && item.Holds(ids)).Count > 0;

    /// <summary>The ids of the keys that the chest still waits for, if one of these is in it.</summary>
    public List<string> FindMissingKeys(List<string> ids) =>
        m_treasureChest != null && m_treasureChest.ContainsAny(ids) ? m_treasureChest.GetRemainingKeyIDs() ?? [] : [];

    /// <summary>The keys on the board that would bring one of these out of the chest.</summary>
    public List<Item> FindKeysTo(List<string> ids) => FindMissingKeys(ids) is { Count: > 0 } keys ? FindItems(item => keys.Contains(item.id)) : [];
}

namespace Tumblebox;

public partial class Board
{
    /// <summary>In the board's order.</summary>
    public List<Item> FindItems(Predicate<Item> match) => [.. (m_items ?? []).Where(item => item != null && match(item))];

    /// <summary>What lies still and would let out one of these: what flies or is being opened needs no help.</summary>
    public List<Item> FindHolders(List<string> ids) => FindItems(item => item.affectedByBoosts && item.Holds(ids));

    public bool HasPinataWith(List<string> ids) => FindHolders(ids).Exists(static item => item.type == Item.Type.PINATA);

    /// <summary>Those that lie still: each opens one piñata after the other.</summary>
    public List<Item> FindBats() => FindItems(static item => item.affectedByBoosts && item.type == Item.Type.BAT);

    /// <summary>The ids of the keys that the chest still waits for, if one of these is in it.</summary>
    public List<string> FindMissingKeys(List<string> ids) =>
        m_treasureChest != null && m_treasureChest.ContainsAny(ids) ? m_treasureChest.GetRemainingKeyIDs() ?? [] : [];

    /// <summary>The keys that lie on the board and would bring one of these out of the chest.</summary>
    public List<Item> FindKeysTo(List<string> ids) =>
        FindMissingKeys(ids) is { Count: > 0 } keys ? FindItems(item => item.affectedByBoosts && keys.Contains(item.id)) : [];
}

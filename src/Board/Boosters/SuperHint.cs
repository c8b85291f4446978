namespace Tumblebox;

/// <summary>Marks several things that are asked for, or what leads to them, until they are found.</summary>
public sealed class SuperHint : Component, ILevelHelper, ISerializable
{
    readonly OrderedDictionary<Item, VisualEffect?> m_items = [];
    Board m_board = null!;
    Goals m_goals = null!;
    Magnet m_magnet = null!;

    /// <summary>With all that is marked now, by earlier uses too.</summary>
    public static event Action<Item[]>? OnUsed;

    public static int price => Config.GetValue("game.boosts.superHint.price", 0);

    public string key => "superHint";

    /// <param name="magnet">What it brings needs nobody to find it.</param>
    public void Init(Board board, Goals goals, Magnet magnet) => (m_board, m_goals, m_magnet) = (board, goals, magnet);

    public void Reset()
    {
        foreach (var effect in m_items.Values)
        {
            if (effect != null)
                effect.Clear();
        }
        m_items.Clear();
    }

    /// <param name="preferHidden">What lies lowest, for a lesson; otherwise any.</param>
    public bool Use(bool preferHidden)
    {
        var wanted = FindUnmarked();
        if (wanted.Count == 0)
            return false;
        var before = m_items.Count;
        var most = before + Config.GetValue("game.boosts.superHint.itemCount", 0);
        FindItems(wanted, most, preferHidden);
        FindInContainers(wanted, most);
        FindBatsInContainers(wanted, most, shallow: false);
        FindKeysInContainers(wanted, most, shallow: false);
        if (m_items.Count == before)
            return false;
        SoundEffectManager.Play("hint");
        Events.Raise(OnUsed, [.. m_items.Keys]);
        return true;
    }

    /// <summary>One id for each that is missing and not marked yet: no kind is marked more often.</summary>
    public List<string> FindUnmarked()
    {
        List<string> wanted = [.. m_goals.GetCurrentItems().SelectMany(goal => Enumerable.Repeat(goal.id, Math.Max(0, Heap.CountMissing(goal, m_board))))];
        foreach (var item in m_items.Keys.Union(m_magnet.picked).Except(m_board.collector.waiting))
            wanted.Remove(item.id);
        return wanted;
    }

    public bool IsMarked(Item item) => m_items.ContainsKey(item);

    /// <summary>One of these is in a piñata, and no marked bat is left for that: a further one tells nothing new.</summary>
    public bool NeedsBat(List<string> wanted) => m_board.FindHolders(wanted).Count(static item => item.type == Item.Type.PINATA)
        > m_items.Keys.Count(static item => item.type == Item.Type.BAT || item.Holds([Pinata.BAT_ITEM_ID]));

    /// <summary>Nobody has to look for it any more.</summary>
    public void Forget(Item found)
    {
        Unmark(found);
        UnmarkOtherWays();
    }

    public JsonNode Serialize()
    {
        var json = JsonNode.NewObject();
        json["items"] = JsonNode.NewArray(m_items.Keys.Select(static item => (JsonNode)item.id));
        return json;
    }

    public void Deserialize(JsonNode json)
    {
        Reset();
        foreach (var id in json["items"])
            Mark(m_board.FindItems(item => item.id == id.asString), m_items.Count + 1);
    }

    protected override void Enable()
    {
        Item.OnCollected += Unmark;
        Item.OnDestroyed += Unmark;
        Pinata.OnBatUsed += OnBatUsed;
        Pinata.OnOpened += OnPinataOpened;
    }

    protected override void Disable()
    {
        Item.OnCollected -= Unmark;
        Item.OnDestroyed -= Unmark;
        Pinata.OnBatUsed -= OnBatUsed;
        Pinata.OnOpened -= OnPinataOpened;
        Reset();
    }

    void OnBatUsed(Item bat, Pinata pinata) => Unmark(bat);

    void OnPinataOpened(Pinata pinata) => UnmarkOtherWays();

    /// <summary>Often there is more than one way to what is asked for: once it is out, or the last was found, the others would only mislead.</summary>
    void UnmarkOtherWays()
    {
        var useful = FindUseful();
        foreach (var other in m_items.Keys.Where(other => !useful.Contains(other.id) && !other.Holds(useful)).ToArray())
            Unmark(other);
    }

    /// <summary>The ids of what is asked for, and of the bats and keys that lead to it.</summary>
    List<string> FindUseful()
    {
        var useful = Heap.FindCurrentlyWanted(m_goals);
        for (var before = -1; before < useful.Count;)
        {
            before = useful.Count;
            if (m_board.FindItems(item => item.type == Item.Type.PINATA && item.Holds(useful)).Count > 0)
                useful = [.. useful.Union([Pinata.BAT_ITEM_ID])];
            useful = [.. useful.Union(m_board.FindMissingKeys(useful))];
        }
        return useful;
    }

    void Unmark(Item item)
    {
        if (m_items.Remove(item, out var effect) && effect != null)
            effect.Clear();
    }

    /// <param name="most">As many as there may be in all.</param>
    void Mark(IEnumerable<Item> items, int most)
    {
        foreach (var item in items)
        {
            if (m_items.Count >= most)
                break;
            if (item != null && !m_items.ContainsKey(item))
                m_items.Add(item, VisualEffectManager.Play("superHint", item.transform));
        }
    }

    void FindItems(List<string> wanted, int most, bool preferHidden)
    {
        var loose = m_board.FindItems(item => Heap.IsLooseGoal(item, wanted) && !m_items.ContainsKey(item));
        Utils.Shuffle(loose);
        if (preferHidden)
            loose.Sort(static (a, b) => a.transform.position.Y.CompareTo(b.transform.position.Y));
        Mark(loose.Where(item => wanted.Remove(item.id)), most);
    }

    void FindInContainers(List<string> wanted, int most)
    {
        Mark(m_board.FindHolders(wanted).Select(item => item.type == Item.Type.PINATA ? FindFreeBat(wanted)! : item), most);
        Mark(m_board.FindKeysTo(wanted), most);
    }

    /// <summary>What holds the bat that a piñata waits for.</summary>
    /// <param name="shallow">Goes no further than that: otherwise bats and keys could lead to each other for ever.</param>
    void FindBatsInContainers(List<string> wanted, int most, bool shallow)
    {
        if (!NeedsBat(wanted))
            return;
        List<string> bat = [Pinata.BAT_ITEM_ID];
        Mark(m_board.FindHolders(bat).Concat(m_board.FindKeysTo(bat)), most);
        if (!shallow)
            FindKeysInContainers(bat, most, shallow: true);
    }

    /// <summary>What holds a key that the chest waits for.</summary>
    void FindKeysInContainers(List<string> wanted, int most, bool shallow)
    {
        if (m_board.FindMissingKeys(wanted) is not { Count: > 0 } keys)
            return;
        var holders = m_board.FindHolders(keys).ToLookup(static item => item.type == Item.Type.PINATA);
        Mark(holders[false], most);
        foreach (var _ in holders[true])
        {
            var bat = FindFreeBat(keys);
            if (bat != null)
                Mark([bat], most);
            else if (!shallow)
                FindBatsInContainers(keys, most, shallow: true);
        }
    }

    Item? FindFreeBat(List<string> wanted) => NeedsBat(wanted) ? m_board.FindBats().Find(item => !m_items.ContainsKey(item)) : null;
}

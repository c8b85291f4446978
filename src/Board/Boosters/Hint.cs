namespace Tumblebox;

/// <summary>
/// Points for a moment at something that is asked for, or at what leads to it: the crate around it, the bat for its piñata, the key of its chest.
/// Only a super hint's marks last.
/// </summary>
public sealed class Hint : Component, ILevelHelper, ISerializable
{
    public enum State { IDLE, SHOWING }

    State m_state;
    Board m_board = null!;
    Item? m_item;
    SuperHint m_marks = null!;
    VisualEffect? m_effect;

    /// <summary>With what it points at.</summary>
    public static event Action<Item>? OnUsed;

    public static int price => Config.GetValue("game.boosts.hint.price", 0);

    public string key => "hint";

    /// <summary>There is something to point at.</summary>
    public bool canHelp => m_state == State.IDLE && Find(preferHidden: false) != null;

    /// <param name="marks">To point at what is marked already would tell nothing new.</param>
    public void Init(Board board, SuperHint marks)
    {
        (m_board, m_marks) = (board, marks);
        Reset();
    }

    public void Reset()
    {
        m_state = State.IDLE;
        m_item = null;
        VisualEffect.Clear(ref m_effect);
    }

    /// <param name="preferHidden">What lies lowest, for a lesson; otherwise any.</param>
    public bool Use(bool preferHidden)
    {
        if (m_state == State.SHOWING)
            return false;
        var found = Find(preferHidden);
        if (found == null)
            return false;
        SoundEffectManager.Play("hint");
        Show(found);
        Events.Raise(OnUsed, found);
        return true;
    }

    public JsonNode Serialize()
    {
        var json = JsonNode.NewObject();
        json["item"] = m_item == null ? "" : m_item.id;
        return json;
    }

    public void Deserialize(JsonNode json)
    {
        Reset();
        var marked = m_board.FindItems(item => item.id == json["item"].asString);
        if (marked.Count > 0)
            Show(marked[0]);
    }

    protected override void Disable() => Reset();

    protected override void LateUpdate()
    {
        if (m_state == State.SHOWING && (m_effect == null || !m_effect.playing || m_item!.state == Item.State.COLLECTING))
            Reset();
    }

    void Show(Item item)
    {
        m_item = item;
        m_effect = VisualEffectManager.Play("hint", item.transform.position);
        m_state = State.SHOWING;
    }

    Item? Find(bool preferHidden)
    {
        var wanted = m_marks.FindUnmarked();
        var found = FindLoose(wanted, preferHidden);
        if (found == null)
            found = FindInContainers(wanted);
        if (found == null)
            found = FindBatsInContainers(wanted, shallow: false);
        if (found == null)
            found = FindKeysInContainers(wanted, shallow: false);
        return found;
    }

    bool IsNew(Item item) => !m_marks.IsMarked(item);

    Item? FindLoose(List<string> wanted, bool preferHidden)
    {
        var loose = m_board.FindItems(item => Heap.IsLooseGoal(item, wanted) && IsNew(item));
        return preferHidden ? loose.MinBy(static item => item.transform.position.Y) : Utils.GetRandomElement(loose);
    }

    Item? FindInContainers(List<string> wanted)
    {
        var found = m_board.FindHolders(wanted).FindAll(item => item.type != Item.Type.PINATA && IsNew(item));
        if (found.Count == 0 && m_marks.NeedsBat(wanted))
            found = m_board.FindBats().FindAll(IsNew);
        if (found.Count == 0)
            found = m_board.FindKeysTo(wanted).FindAll(IsNew);
        return Utils.GetRandomElement(found);
    }

    /// <summary>What holds the bat that a piñata waits for.</summary>
    /// <param name="shallow">Goes no further than that: otherwise bats and keys could lead to each other for ever.</param>
    Item? FindBatsInContainers(List<string> wanted, bool shallow)
    {
        if (!m_marks.NeedsBat(wanted))
            return null;
        List<string> bat = [Pinata.BAT_ITEM_ID];
        var found = m_board.FindHolders(bat).Concat(m_board.FindKeysTo(bat)).FirstOrDefault(IsNew);
        return found == null && !shallow ? FindKeysInContainers(bat, shallow: true) : found;
    }

    /// <summary>What holds a key that the chest waits for.</summary>
    Item? FindKeysInContainers(List<string> wanted, bool shallow)
    {
        if (m_board.FindMissingKeys(wanted) is not { Count: > 0 } keys)
            return null;
        var found = m_board.FindHolders(keys).Find(item => item.type != Item.Type.PINATA && IsNew(item));
        if (found != null || !m_marks.NeedsBat(keys))
            return found;
        found = m_board.FindBats().Find(IsNew);
        return found == null && !shallow ? FindBatsInContainers(keys, shallow: true) : found;
    }
}

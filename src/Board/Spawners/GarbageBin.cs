/*
 * Counts down while the bin is not halted and, when time is up, starts the lid clip if the bin's
 * own item is idle and the board has room. The countdown itself throws nothing: the clip calls
 * OnOpen, which adds a random garbage item to the board and tosses it.
 */
namespace Tumblebox;

/// <summary>Throws garbage onto the heap from time to time.</summary>
public sealed class GarbageBin : TimedElement
{
    const float HEIGHT_ABOVE = 0.5f;
    const int SPEED_MIN = 5;
    const int SPEED_END = 10;

    Item m_item = null!;
    float m_time_count;
    float m_intreval_time;

    public float CalcNewTime() => Rng.Range(m_intreval_time - 1, m_intreval_time + 1);

    public void CreateNewItem() => animator.Trigger("open");

    /// <summary>The moment in its clip when the lid is up.</summary>
    public void OnOpen()
    {
        // Null when no garbage is picked or the board adds nothing.
        var item = Utils.GetRandomElement(ItemManager.GetPropertiesByType(Item.Type.GARBAGE)) is { } garbage ? m_item.board!.AddItem(garbage.id, onTop: false) : null;
        if (item == null)
            return;
        SoundEffectManager.Play("garbageBinShoot");
        var from = transform.position + transform.up / 2 + Vector3.UnitY * HEIGHT_ABOVE;
        Toss.Throw(item, from, Toss.FindDirection(Rng.Range(0f, 360f)) * Rng.Range(SPEED_MIN, SPEED_END));
    }

    protected override void Wake()
    {
        m_intreval_time = Config.GetValue("game.elements.garbageBin.interval", 0f);
        m_item = Get<Item>()!;
    }

    protected override void Start() => m_time_count = CalcNewTime();

    protected override void Update()
    {
        if (isHalted)
            return;
        m_time_count -= Time.delta;
        if (m_time_count > 0)
            return;
        // Restarted before the checks, so a blocked turn is skipped, not made up for in the next
        // frame.
        m_time_count = CalcNewTime();
        if (m_item.state == Item.State.IDLE && !m_item.board!.full)
            CreateNewItem();
    }
}

/*
 * Adds a copy of its own item to the board and throws it out in a random direction. StartDuplicate
 * only sets off the animation and sound; the copy is made when Duplicate is called during the
 * clip. Events at Init and on destruction let a listener keep track of the duplicators that exist.
 */
namespace Tumblebox;

/// <summary>Trembles, and throws out another one just like it.</summary>
public sealed class Duplicator : TimedElement
{
    const int SPEED_MIN = 10;
    const int SPEED_END = 15;

    Board m_board = null!;
    Item m_item = null!;
    SoundEffect? m_sound;

    public static event Action<Duplicator>? OnCreated;
    public static event Action<Duplicator>? OnDestroyed;

    /// <summary>Its copy isn't out yet.</summary>
    public bool isDuplicating { get; set; }

    public void Init(Board board)
    {
        m_board = board;
        m_item = Get<Item>()!;
        Events.Raise(OnCreated, this);
    }

    public void StartDuplicate()
    {
        if (isHalted)
            return;
        isDuplicating = true;
        animator.Trigger("duplicate");
        m_sound = SoundEffectManager.Play("duplicatorStart");
    }

    /// <summary>The moment in its clip when the copy jumps out.</summary>
    public void Duplicate()
    {
        // Cleared before the copy is attempted, so a board that yields no item doesn't leave this
        // one marked as busy and passed over for later turns.
        isDuplicating = false;
        var item = m_board.AddItem(m_item.id, onTop: false);
        if (item == null)
            return;
        item.transform.rotation = transform.rotation;
        Toss.Throw(item, transform.position + Vector3.UnitY, Toss.FindDirection(Rng.Range(0f, 360f)) * Rng.Range(SPEED_MIN, SPEED_END));
        VisualEffectManager.Play("duplicateScraps", item.transform.position);
        SoundEffect.Clear(ref m_sound);
        SoundEffectManager.Play("duplicatorSpawn");
    }

    protected override void Destroyed() => Events.Raise(OnDestroyed, this);
}

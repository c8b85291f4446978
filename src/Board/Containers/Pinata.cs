/*
 * Waits for a bat, then plays a sequence that ends with the toys flying out. A bat gets in through
 * TryToOpen, through Contact, or through the grab and release events, which start routines that
 * watch where it is; all of these end in Open. Open locks out other bats and starts Hit, which
 * turns the piñata straight, has BringBat fly the bat to the hidden inner model and triggers the
 * clip. OnHit then finishes: it throws out the toys, gives the bat back and lets the item
 * disappear.
 */
using System.Collections;

namespace Tumblebox;

/// <summary>Full of toys, and only a bat gets them out: swung at it or let go against it.</summary>
public sealed class Pinata : FilledContainer
{
    public const string BAT_ITEM_ID = "pinataBat";

    const string ITEM_ID = "pinata";
    const string TEMPLATE = "Items/Special/Prefabs/pinataElement";

    /// <summary>A bat in the hand must stay over it so long: one that is carried past does nothing.</summary>
    const float TOUCHING_DURATION = 0.5f;

    /// <summary>From above, nobody sees that a hand carries the bat higher than the piñata lies.</summary>
    const float TOUCHING_HEIGHT = 20;

    /// <summary>A bat that was let go so many seconds ago may still be falling.</summary>
    const float FALLING_DURATION = 0.8f;
    const float TURNING_DURATION = 0.3f;
    const float BAT_DURATION = 0.3f;
    const float RING_RADIUS = 0.5f;
    const float VANISHING_DELAY = 1;

    Item m_item = null!;
    Transform m_innerBatModel = null!;
    Item? m_attachingBat;
    bool m_isOpening;
    Item? m_droppedBat;
    double m_droppedAt;
    Animator m_animator = null!;
    Collider m_collider = null!;

    public static event Action<Pinata>? OnOpened;

    /// <summary>The bat has hit it; it bursts a moment later.</summary>
    public static event Action<Item, Pinata>? OnBatUsed;

    public override string key => "pinata";

    public static Item? Create(Board board, List<Item.GenerationParams> items)
    {
        var item = Item.Create(board, TEMPLATE, ITEM_ID, Item.Type.PINATA);
        if (item != null)
            item.sceneObject.Add<Pinata>().Init(board, items);
        return item;
    }

    public override void Init(Board board, List<Item.GenerationParams> items)
    {
        base.Init(board, items);
        m_item = Get<Item>()!;
        m_animator = Get<Animator>()!;
        m_collider = GetInChildren<Collider>(inactive: true)!;
        m_innerBatModel = sceneObject.FindChild("PinataBatModel")!.transform;
        m_innerBatModel.sceneObject.SetActive(false);
    }

    /// <summary>
    /// Nothing sets m_isOpening back, so the first bat to get in is the only one.
    /// </summary>
    public bool canAttachBat(Item? bat) => !m_isOpening && bat != null && bat.type == Item.Type.BAT;

    /// <summary>Takes a bat that was brought to it.</summary>
    public bool TryToOpen(Item? bat)
    {
        if (!canAttachBat(bat))
            return false;
        Open(bat!);
        return true;
    }

    /// <summary>The bat in its clip has hit: out with everything.</summary>
    public void OnHit()
    {
        // Set before the toys are on the board: the piñata itself stays for another second, and a
        // game saved in that time must not keep both.
        isEmptied = true;
        m_collider.enabled = false;
        m_innerBatModel.sceneObject.SetActive(false);
        SoundEffectManager.Play("pinataExp");
        VisualEffectManager.Play("pinataBurst", transform.position);
        Events.Raise(OnOpened, this);
        Toss.AllAround(m_board, m_items, transform.position, RING_RADIUS);
        GiveBatBack();
        m_item.Disappear(VANISHING_DELAY);
    }

    protected override void Enable()
    {
        // These events are static and outlive the piñata, so Disable has to undo both.
        Item.OnGrabbed += WatchBat;
        Item.OnReleased += NoteBat;
    }

    protected override void Disable()
    {
        Item.OnGrabbed -= WatchBat;
        Item.OnReleased -= NoteBat;
    }

    protected override void Contact(Contact contact)
    {
        var bat = contact.other.GetInParents<Item>();
        if (!canAttachBat(bat) || !bat!.interactable)
            return;
        // Read as isReleased, or else the bat last let go less than 0.8 seconds ago: one dropped
        // at 12.0 still opens it at 12.7, but not at 12.9.
        if (bat.isReleased || bat == m_droppedBat && Time.now - m_droppedAt < FALLING_DURATION)
            Open(bat);
    }

    void WatchBat(Item grabbed)
    {
        if (canAttachBat(grabbed) && grabbed.interactable)
            StartRoutine(OpenWhenHeldOver(grabbed));
    }

    void NoteBat(Item released)
    {
        if (released.type != Item.Type.BAT)
            return;
        (m_droppedBat, m_droppedAt) = (released, Time.now);
        // One that touched it in the hand already doesn't begin to when it falls.
        if (canAttachBat(released) && IsBelow(released))
            StartRoutine(OpenWhenLetGo(released));
    }

    IEnumerator OpenWhenLetGo(Item bat)
    {
        // A frame passes first, so the checks below see what else has become of the bat after its
        // release.
        yield return null;
        if (canAttachBat(bat) && bat.interactable)
            Open(bat);
    }

    bool IsBelow(Item bat)
    {
        var reach = m_collider.bounds;
        // Only the height grows: seen from above, the bat must still overlap the piñata.
        reach.size += Vector3.UnitY * TOUCHING_HEIGHT;
        return reach.Intersects(bat.GetInChildren<Collider>()!.bounds);
    }

    IEnumerator OpenWhenHeldOver(Item bat)
    {
        var touching = 0f;
        while (touching < TOUCHING_DURATION)
        {
            yield return null;
            // A bat that leaves the hand ends this watch; NoteBat deals with its release.
            if (!canAttachBat(bat) || bat.state is not (Item.State.GRABBED or Item.State.FLOATING))
                yield break;
            // The time over it must be unbroken: 0.3 seconds, a slip aside, then another 0.3 make
            // 0.3, not 0.6.
            touching = IsBelow(bat) ? touching + Time.delta : 0;
        }
        Open(bat);
    }

    void Open(Item bat)
    {
        // Set before the event and the routine, so that watches still running find canAttachBat
        // false and stop.
        m_isOpening = true;
        m_attachingBat = bat;
        Events.Raise(OnBatUsed, bat, this);
        bat.Hold();
        m_item.Hold();
        StartRoutine(Hit());
    }

    IEnumerator Hit()
    {
        var rotation = transform.rotation;
        for (var time = 0f; time < TURNING_DURATION; time += Time.delta)
        {
            transform.rotation = Easing.Apply(rotation, Quaternion.Identity, time, TURNING_DURATION, Easing.Type.IN_OUT_QUADRATIC);
            yield return null;
        }
        // The loop ends once the time reaches 0.3, without a step at the end itself, so the exact
        // rotation is set here.
        transform.rotation = Quaternion.Identity;
        yield return BringBat();
        m_innerBatModel.sceneObject.SetActive(true);
        m_animator.Trigger("hit");
    }

    IEnumerator BringBat()
    {
        // It may vanish on its way; the piñata is hit all the same.
        if (m_attachingBat == null)
            yield break;
        var bat = m_attachingBat.transform;
        // The scale is kept as a share of the original: a bat at 0.6 whose original is 1.2 starts
        // at 0.5 and goes to 1.
        var (position, rotation, scale) = (bat.position, bat.rotation, bat.localScale.X / m_attachingBat.originalScale.X);
        for (var time = 0f; time < BAT_DURATION && m_attachingBat != null; time += Time.delta)
        {
            bat.SetPose(
                Easing.Apply(position, m_innerBatModel.position, time, BAT_DURATION, Easing.Type.IN_OUT_QUADRATIC),
                Easing.Apply(rotation, m_innerBatModel.rotation, time, BAT_DURATION, Easing.Type.IN_OUT_QUADRATIC));
            bat.localScale = m_attachingBat.originalScale * Easing.Apply(scale, 1, time, BAT_DURATION, Easing.Type.OUT_CUBIC);
            yield return null;
        }
        // Hidden, not destroyed: the inner model stands in for it during the clip, and GiveBatBack
        // shows the same bat again.
        if (m_attachingBat != null)
            m_attachingBat.sceneObject.SetActive(false);
    }

    void GiveBatBack()
    {
        if (m_attachingBat == null)
            return;
        m_attachingBat.transform.SetPose(m_innerBatModel.position, m_innerBatModel.rotation);
        m_attachingBat.sceneObject.SetActive(true);
        m_attachingBat.LetFall();
    }
}

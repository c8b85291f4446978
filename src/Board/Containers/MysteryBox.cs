/*
 * Makes a box item, fills it, and throws its contents out when Open is called. Open runs the
 * stored entries through PopItem and only then tells the listeners. PopItem puts one item on the
 * board, tosses it and lets a trail follow it for half a second.
 */
using System.Collections;

namespace Tumblebox;

/// <summary>A closed box of surprises, which pop out all at once at the drop target.</summary>
public sealed class MysteryBox : FilledContainer
{
    const string ITEM_ID = "mysteryBox";
    const string TEMPLATE = "Items/Special/Prefabs/mysteryBoxElement";
    const float HEIGHT_ABOVE = 0.5f;
    const int SPEED_MIN = 10;
    const int SPEED_END = 20;
    const int YAW_RANGE = 40;
    const float TRAIL_DURATION = 0.5f;

    public event Action<MysteryBox>? OnOpened;

    public override string key => "mysteryBox";

    public static Item? Create(Board board, List<Item.GenerationParams> items)
    {
        var item = Item.Create(board, TEMPLATE, ITEM_ID, Item.Type.MYSTERY_BOX);
        if (item != null)
            item.sceneObject.Add<MysteryBox>().Init(board, items);
        return item;
    }

    /// <summary>The box itself is removed by whoever opened it.</summary>
    public Item[] Open()
    {
        isEmptied = true;
        VisualEffectManager.Play("mysterybox", transform.position);
        SoundEffectManager.Play("mysteryBoxCollect");
        GetInChildren<Collider>(inactive: true)!.enabled = false;
        // ToArray makes the lazy query run here, once, so the toys are out before the event;
        // OfType drops the nulls of those that could not be made.
        var popped = m_items.Select(PopItem).OfType<Item>().ToArray();
        Events.Raise(OnOpened, this);
        return popped;
    }

    public Item? PopItem(Item.GenerationParams generationParams)
    {
        var item = m_board.AddItem(generationParams, onTop: false);
        if (item == null)
            return null;
        // An upright box throws from 1 above its position, half by its own up and half by the
        // world's; one upside down throws from its position itself.
        var from = transform.position + transform.up / 2 + Vector3.UnitY * HEIGHT_ABOVE;
        Toss.Throw(item, from, Toss.FindDirection(Rng.Range(-YAW_RANGE, YAW_RANGE)) * Rng.Range(SPEED_MIN, SPEED_END));
        var trail = VisualEffectManager.Play("mysteryboxTrail", item.transform.position, attach: item.transform);
        // The routine runs on the trail itself, so it doesn't end with the box.
        if (trail != null)
            trail.StartRoutine(EndTrail(trail));
        return item;
    }

    static IEnumerator EndTrail(VisualEffect trail)
    {
        yield return Wait.Seconds(TRAIL_DURATION);
        trail.Stop();
    }
}

namespace Tumblebox;

/// <summary>
/// A lesson about something that lies in the heap. That is brought to the top, next to the drop target, and kept there until the player takes
/// it. What to do with it stands where the boosters are, which are of no use meanwhile.
/// </summary>
public abstract class ElementTutorial : LevelTutorial
{
    protected const float SELECTION_VERIFY_INTERVAL = 0.25f;
    protected const float FADE_DURATION = 0.25f;

    /// <summary>Before anything is seen.</summary>
    protected const float DELAY_DURATION = 0.15f;

    const float HAND_DELAY_DURATION = 0.25f;
    const float SELECTION_RADIUS_FACTOR = 2;
    const float DROP_HEIGHT = 4;
    const float LOOKING_HEIGHT = 8;
    const float LOOKING_DISTANCE = 20;
    const float LOOKING_RADIUS = 0.3f;
    const float MOST_SLIDING = 0.3f;
    const float SLIDING_STEP = 0.4f;
    const float LEAST_WAY = 2;

    /// <summary>What is larger than the toy lies further from the words.</summary>
    const float PURPOSE_DISTANCE = 1.2f;

    static readonly Vector3 ITEM_OFFSET_FROM_COLLECTOR = new(2, 2, 0.35f);

    [Part] protected TutorialGuide m_guide = null!;
    [Part("Message")] protected CanvasGroup m_messageCanvasGroup = null!;
    [Part("this")] protected CanvasGroup m_canvasGroup = null!;
    Selection m_selection = null!;
    Transform m_bottomBar = null!;

    /// <summary>How far from the words the next one that has slid is put down.</summary>
    float m_distance;

    /// <summary>The light was there for a moment. Whoever holds the toy already needs no hand on it.</summary>
    protected bool isHandDue => m_timer >= HAND_DELAY_DURATION && m_selection.item == null;

    /// <summary>Next to the drop target.</summary>
    protected Vector3 itemPosition => level.board.collector.transform.position + ITEM_OFFSET_FROM_COLLECTOR;

    public override void Init(Level? level)
    {
        m_selection = Scene.Find<Selection>(inactive: true)!;
        m_bottomBar = GetInParents<Screen>()!.sceneObject.FindChild("BottomBar")!.transform;
        base.Init(level);
    }

    protected override void Restore()
    {
        m_guide.HideHand();
        m_selection.radius = 1;
        base.Restore();
    }

    /// <summary>For a player who doesn't hit the toy yet.</summary>
    protected void HelpToHit() => m_selection.radius = SELECTION_RADIUS_FACTOR;

    protected void ShowMessage()
    {
        SoundEffectManager.Play("popupAppear");
        m_guide.isLit = true;
        m_messageCanvasGroup.sceneObject.SetActive(true);
    }

    protected void ShowNothing()
    {
        m_canvasGroup.alpha = 0;
        m_guide.HideHand();
        m_messageCanvasGroup.sceneObject.SetActive(false);
    }

    /// <summary>Everything, from the beginning of the state on.</summary>
    /// <returns>Whether it is over.</returns>
    protected bool Fade(float from, float to) => m_canvasGroup.Fade(from, to, m_timer, FADE_DURATION);

    protected override void Update()
    {
        base.Update();
        m_messageCanvasGroup.transform.position = m_bottomBar.position;
    }

    /// <summary>While the hand shows the way: the heap still moves.</summary>
    protected virtual void WatchItem()
    {
        if (m_timer < SELECTION_VERIFY_INTERVAL)
            return;
        m_timer = 0;
        VerifyItemSelectable(m_item);
    }

    /// <summary>Lifts it onto whatever lies on top of the toy, and brings it back when others have pushed it below the words.</summary>
    protected void VerifyItemSelectable(Item? item)
    {
        if (item == null || !item.affectedByBoosts)
            return;
        if (item.transform.position.Z < itemPosition.Z - MOST_SLIDING)
        {
            // What lies there would make it slide again and again: further up it stays.
            m_distance += SLIDING_STEP;
            PlaceItem(item, itemPosition + Vector3.UnitZ * m_distance);
        }
        else
        {
            Uncover(item);
        }
    }

    /// <summary>What the toy is for has to be seen, too: on top of the heap, and never below the toy.</summary>
    protected void ShowPurpose(Item item)
    {
        var place = itemPosition;
        if (Vector3.Distance(item.transform.position with { Y = place.Y }, place) < LEAST_WAY)
            PlaceItem(item, place with { X = 2 * level.board.collector.transform.position.X - place.X, Z = place.Z + PURPOSE_DISTANCE });
        else
            Uncover(item);
    }

    static void Uncover(Item item)
    {
        var down = new Ray(item.transform.position + Vector3.UnitY * LOOKING_HEIGHT, -Vector3.UnitY);
        if (Physics.Sweep(down, LOOKING_RADIUS, out var hit, LOOKING_DISTANCE, Layers.GetMask("Item")) && hit.collider.GetInParents<Item>() != item)
            PlaceItem(item, item.transform.position);
    }

    /// <summary>Lays it on top of what is there, its face up.</summary>
    protected static void PlaceItem(Item? item, Vector3 position)
    {
        var body = item == null ? null : item.Get<Body>();
        if (body == null)
            return;
        var bounds = item!.bounds;
        var radius = Math.Max(bounds.extents.X, Math.Max(bounds.extents.Y, bounds.extents.Z));
        if (Physics.Sweep(new(position + Vector3.UnitY * DROP_HEIGHT, -Vector3.UnitY), radius, out var hit, LOOKING_DISTANCE, Layers.GetMask("Item", "Floor")))
            position.Y = hit.point.Y + bounds.extents.Z;
        body.kinematic = true;
        item.transform.SetPose(position, Item.DEFAULT_ATTACH_ROTATION);
        body.kinematic = false;
    }
}

using System.Collections;

namespace Tumblebox;

/// <summary>Fires a toy onto the heap every few seconds.</summary>
public sealed class Cannon : TimedElement
{
    /// <summary>Where the items come from.</summary>
    public enum Mode { ITEM, BOARD, GOALS, BOARD_OR_GOALS }

    const string TEMPLATE = "Items/Special/Prefabs/Cannon";
    const int INTERVAL_MIN = 7;
    const int INTERVAL_END = 10;
    const int SPEED_MIN = 14;
    const int SPEED_END = 16;
    const float MOST_YAW = 15;
    const int MOST_SPIN = 30;

    /// <summary>By so much is the place larger than itself in which it may hide something from the player's eye.</summary>
    const float SHADE = 3;

    /// <summary>Of what lies below it: enough to get over its neighbours, which would throw it back.</summary>
    const float BLAST_SPEED = 5, BLAST_LIFT = 8, BLAST_DURATION = 0.25f;

    Board m_board = null!;
    Goals m_goals = null!;
    Curve m_itemsShotScaleCurve = null!;
    Mode m_mode;

    /// <summary>Null while it doesn't fire.</summary>
    string? m_item;
    Transform m_firePoint = null!;

    /// <summary>Seconds until the next shot; below 0 while the board is full.</summary>
    public float timeRemaining { get; private set; }
    public bool isShown => sceneObject.activeSelf;

    public static Cannon Create(Transform parent, Board board, Goals goals, Curve itemsShotScaleCurve)
    {
        var cannon = ResourcesManager.Load<Template>(TEMPLATE)!.Create(parent).Add<Cannon>();
        cannon.Init(board, goals, itemsShotScaleCurve);
        return cannon;
    }

    public void Init(Board board, Goals goals, Curve itemsShotScaleCurve)
    {
        m_board = board;
        m_goals = goals;
        m_itemsShotScaleCurve = itemsShotScaleCurve;
        m_firePoint = sceneObject.FindChild("FirePoint")!.transform;
        Hide();
    }

    /// <param name="item">What it fires in mode <see cref="Mode.ITEM"/>.</param>
    public void Activate(Mode mode, string item)
    {
        m_mode = mode;
        m_item = item;
        Thaw();
        ResetTimer();
        sceneObject.SetActive(true);
    }

    /// <summary>Begins its interval anew.</summary>
    public void Reset()
    {
        StopRoutines();
        ResetTimer();
    }

    public void ResetTimer() => timeRemaining = Rng.Range(INTERVAL_MIN, INTERVAL_END);

    public void Hide()
    {
        Deactivate();
        sceneObject.SetActive(false);
    }

    /// <summary>It stays, and never fires again.</summary>
    public void Deactivate()
    {
        StopRoutines();
        m_item = null;
    }

    /// <summary>The moment of the shot in its clip. The board may have filled up since the fuse was lit.</summary>
    public void FireItem()
    {
        if (m_item == null || m_board.full || isHalted)
            return;
        var item = m_board.AddItem(GetItemID(), onTop: false);
        if (item == null)
            return;
        ClearGround();
        VisualEffectManager.Play("cannonFire", m_firePoint);
        item.transform.position = m_firePoint.position;
        VisualEffectManager.Play("cannonCloud", item.transform);
        var body = item.Get<Body>()!;
        var turn = Maths.Euler(0, Rng.Range(0, MOST_YAW), 0);
        body.kinematic = false;
        body.velocity = Vector3.Transform(m_firePoint.forward, turn) * Rng.Range(SPEED_MIN, SPEED_END);
        body.angularVelocity = Rng.direction * Rng.Range(-MOST_SPIN, MOST_SPIN);
        SoundEffectManager.Play("fireCannon");
        item.ShotFromCannon();
        StartRoutine(Grow(item));
    }

    /// <summary>Nobody could see what has rolled below it, or get hold of it: the shot blows it out.</summary>
    void ClearGround()
    {
        var (cover, eye) = (Get<BoxCollider>()!, Camera.main!.transform.position);
        var near = cover.bounds;
        near.Expand(SHADE);
        foreach (var item in m_board.FindItems(item => item.state == Item.State.IDLE && near.Contains(item.transform.position) && IsCovered(item.bounds.center)))
            item.Launch(transform.forward * BLAST_SPEED + Vector3.UnitY * BLAST_LIFT, true, BLAST_DURATION);

        bool IsCovered(Vector3 position) => Physics.Sweep(new(eye, position - eye), 0, out var hit, layers: Layers.GetMask("Cannon")) && hit.collider == cover;
    }

    public string GetItemID() => m_mode switch
    {
        Mode.ITEM => m_item!,
        Mode.GOALS => Draw(m_goals.GetRemainingItems().Select(static goal => goal.id)),
        Mode.BOARD => Draw(FindPlainItems().Except(m_goals.GetRemainingItems().Select(static goal => goal.id))),
        _ => Draw(FindPlainItems()),
    };

    public JsonNode Serialize()
    {
        var json = JsonNode.NewObject();
        json["active"] = isShown;
        json["mode"] = JSONUtils.EncodeEnum(m_mode);
        json["item"] = m_item ?? "";
        json["timeRemaining"] = timeRemaining;
        return json;
    }

    public void Deserialize(JsonNode json)
    {
        if (!json["active"].asBool)
        {
            Hide();
            return;
        }
        Activate(JSONUtils.DecodeEnum(json["mode"], Mode.ITEM), json["item"].asString);
        timeRemaining = json["timeRemaining"].asFloat;
    }

    protected override void Update()
    {
        if (m_item == null || isHalted)
            return;
        timeRemaining -= Time.delta;
        if (timeRemaining > 0 || m_board.full)
            return;
        animator.Trigger("fire");
        ResetTimer();
    }

    // Splinters of crates are no toys.
    IEnumerable<string> FindPlainItems() =>
        m_board.items!.Where(static item => item != null && !Item.IsSpecial(item.type) && ItemManager.GetProperties(item.id) != null).Select(static item => item.id);

    static string Draw(IEnumerable<string> ids) => Utils.GetRandomElement(ids.Distinct().ToArray()) ?? Item.RANDOM_ID;

    IEnumerator Grow(Item item)
    {
        var scale = item.originalScale;
        for (var time = 0f; time < m_itemsShotScaleCurve.length && item != null && item.state == Item.State.SHOT_FROM_CANNON; time += Time.delta)
        {
            item.originalScale = m_itemsShotScaleCurve.Evaluate(time) * scale;
            yield return Wait.endOfFrame;
        }
        // A hand that catches it gets all of it.
        if (item != null)
            item.originalScale = scale;
    }
}

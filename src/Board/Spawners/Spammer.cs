/*
 * Builds a crate item that throws copies of one toy at intervals. Create makes the item and calls
 * Init, which puts the toy's picture on the sides and a small model inside; from then on Update
 * counts down and starts the door clip. Moments of that clip drive the rest: the sound, SpawnItem,
 * which swaps the inner model for a real item, and the return of the front collider. Init has to
 * run before the first Update, as it fills the fields that Update reads.
 */
namespace Tumblebox;

/// <summary>A crate with a toy's picture on it, which keeps throwing copies of that toy out of its doors.</summary>
public sealed class Spammer : TimedElement
{
    public const string TEMPLATE = "Items/Special/Prefabs/spammerCrate";

    const string PICTURE_SHADER = "Mobile/Particles/Alpha Blended Color";

    // After everything solid: the crate shows through where the picture is clear.
    const int PICTURE_QUEUE = 3000;
    const int INTREVAL_TIME = 3;
    const float INNER_SCALE = 0.64f;
    const int SPEED_MIN = 10;
    const int SPEED_END = 18;
    const float YAW_RANGE = 30;
    const float GROWING_DURATION = 0.6f;

    static readonly string[] PICTURES = ["Texture_plane_01", "Texture_plane_02", "Texture_plane_03"];

    Item m_item = null!;
    Item.GenerationParams m_generationParams = null!;
    float m_time_count;
    SceneObject m_inner = null!;
    SceneObject m_coliderFront = null!;

    public static Item? Create(Board board, ItemProperties properties, Item.GenerationParams generationParams)
    {
        // Written into the caller's own object, which the crate keeps: later throws read the id
        // from it.
        generationParams.id = ItemManager.ResolveID(generationParams.id);
        // There is nothing to throw as long as the toy is still to be fetched.
        if (!ItemManager.IsHere(properties))
            return null;
        var item = Item.Create(board, TEMPLATE, generationParams.id, Item.Type.NORMAL, Item.Modifier.SPAMMER);
        if (item != null)
            item.sceneObject.Add<Spammer>().Init(properties, generationParams);
        return item;
    }

    public void Init(ItemProperties properties, Item.GenerationParams generationParams)
    {
        m_generationParams = generationParams;
        m_item = Get<Item>()!;
        m_coliderFront = sceneObject.FindChild("ColiderFront")!;
        InitItemImages(properties.portrait);
        InitInnerObject(properties.templatePath, generationParams);
        m_time_count = CalcNewTime();
    }

    public void InitItemImages(string portrait) => ShowPicture(transform, portrait);

    /// <summary>On the sides of the crate, or of a mere model of one.</summary>
    public static void ShowPicture(Transform crate, string portrait)
    {
        var material = new Material(PICTURE_SHADER) { renderQueue = PICTURE_QUEUE };
        material.SetTexture("_MainTex", ResourcesManager.Load<Texture>(portrait));
        foreach (var name in PICTURES)
            crate.sceneObject.FindChild(name)!.Get<Renderer>()!.material = material;
    }

    public void InitInnerObject(string templatePath, Item.GenerationParams generationParams)
    {
        m_inner = InnerModel.Create(transform, templatePath, INNER_SCALE, Maths.Euler(0, 0, 180))!;
        Item.AddModifierEffect(m_inner.transform, generationParams.modifier);
    }

    /// <summary>2 or 3 seconds.</summary>
    public static float CalcNewTime() => Rng.Range(INTREVAL_TIME - 1, INTREVAL_TIME + 1);

    public void StartOpenDoors()
    {
        // The last throw hid the model, so it has to be back before the doors open.
        m_inner.SetActive(true);
        animator.Trigger("open");
    }

    public void SpawnItem()
    {
        // Just the id is handed on; the modifier goes to the inner model. When nothing is added,
        // model and front collider stay as they are.
        var item = m_item.board!.AddItem(m_generationParams.id, onTop: false);
        if (item == null)
            return;
        var place = m_inner.transform;
        // The new toy takes over place, turn and scale of the model hidden below, so one seems to
        // become the other.
        item.transform.SetPose(place.position, place.rotation);
        item.transform.localScale = place.localScale;
        // Out of the toy's way until OnDoorsClosed switches it back on.
        m_coliderFront.SetActive(false);
        m_inner.SetActive(false);
        // Against the crate's own up axis, turned by up to 30 degrees to either side about the
        // vertical.
        var direction = Vector3.Transform(-transform.up, Maths.Euler(0, Rng.Range(-YAW_RANGE, YAW_RANGE), 0));
        item.Launch(direction * Rng.Range(SPEED_MIN, SPEED_END), true, GROWING_DURATION);
        VisualEffectManager.Play("spammerItemTrails", item.transform.position, attach: item.transform);
    }

    protected override void Update()
    {
        if (isHalted)
            return;
        m_time_count -= Time.delta;
        if (m_time_count > 0)
            return;
        // Drawn anew even if the crate is busy or the board full, which costs it this turn.
        m_time_count = CalcNewTime();
        if (m_item.state == Item.State.IDLE && !m_item.board!.full)
            StartOpenDoors();
    }

    // Moments of its clip.
    void OnDoorsStartOpening() => SoundEffectManager.Play("spammer");
    void OnDoorsOpened() => SpawnItem();
    void OnDoorsClosed() => m_coliderFront.SetActive(true);
}

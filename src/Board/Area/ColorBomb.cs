using System.Collections.Frozen;

namespace Tumblebox;

/// <summary>Its fuse burns from the start, and it beats ever faster. When it isn't collected in time, it paints everything around it.</summary>
public sealed class ColorBomb : TimedElement, ISerializable
{
    public enum Color { BLUE, GREEN, ORANGE, PINK, PURPLE, YELLOW, MUTLI }

    public enum Fuse { SHORT, MEDIUM, LONG }

    public delegate void ActivatedEventHandler(ColorBomb bomb);
    public delegate void ExplodedEventHandled(ColorBomb bomb);

    public const int MAX_PER_LEVEL = 9;

    const float EXPLOSION_RADIUS = 2;
    const float WARNING_SOUND_DURATION = 3;
    const float DISAPPEAR_DELAY = 0.1f;

    const float PULSE = 0.03f;

    // How much of its size the bomb gains or loses in a second when the fuse is at its end.
    const float FASTEST_PULSE = 1.5f;

    /// <summary>What an item's id says: "bombBlueShort".</summary>
    static readonly FrozenDictionary<string, (Color color, Fuse fuse)> IDS = (
        from color in Enum.GetValues<Color>()
        from fuse in Enum.GetValues<Fuse>()
        select (color, fuse)).ToFrozenDictionary(static kind => $"bomb{GetWord(kind.color)}{GetWord(kind.fuse)}");

    static readonly Color32[] COLORS = [new(0, 145, 229), new(11, 226, 48), new(249, 141, 1), new(246, 70, 180), new(152, 76, 236), new(245, 221, 59)];

    /// <summary>Of a bomb with many colours, from the inside out.</summary>
    static readonly Color[] RINGS = [Color.PURPLE, Color.PINK, Color.ORANGE, Color.YELLOW, Color.GREEN, Color.BLUE];

    Item m_item = null!;
    Renderer m_renderer = null!;
    bool m_isGrowing = true;
    bool m_hasWarned;
    bool m_hasExploded;
    SoundEffect? m_warningSound;

    /// <summary>The fuse begins to burn.</summary>
    public static event ActivatedEventHandler? OnActivated;

    /// <summary>The bomb itself is still there.</summary>
    public static event ExplodedEventHandled? OnExploded;

    public Color color { get; set; }
    public Fuse fuse { get; set; }

    /// <summary>Seconds, like <see cref="timeRemaining"/>.</summary>
    public float totalDuration { get; private set; }
    public float timeRemaining { get; private set; }
    public string id => m_item.id;
    public string key => "bomb";

    public static bool IsValidID(string id) => IDS.ContainsKey(id);

    public void Init(ItemProperties properties)
    {
        m_item = Get<Item>()!;
        m_renderer = GetInChildren<Renderer>(inactive: true)!;
        // One that is no known bomb has no fuse, and goes off at once.
        if (!IDS.TryGetValue(properties.id, out var kind))
            return;
        (color, fuse) = kind;
        totalDuration = timeRemaining = Config.GetValue($"game.elements.colorBomb.{JSONUtils.EnumToKey(fuse)}Duration", 0f);
    }

    public JsonNode Serialize()
    {
        var json = JsonNode.NewObject();
        json["timeRemaining"] = timeRemaining;
        return json;
    }

    public void Deserialize(JsonNode json) => timeRemaining = json["timeRemaining"].asFloat;

    protected override void Start() => Events.Raise(OnActivated, handler => handler(this));

    protected override void Update()
    {
        if (m_hasExploded)
            return;
        if (timeRemaining <= 0)
        {
            Explode();
            return;
        }
        if (isHalted)
            return;
        Beat();
        if (timeRemaining < WARNING_SOUND_DURATION && !m_hasWarned)
        {
            m_hasWarned = true;
            m_warningSound = SoundEffectManager.Play("colorBombWarning", callback: _ => m_warningSound = null);
        }
        timeRemaining -= Time.delta;
    }

    protected override void Disable() => SoundEffect.Clear(ref m_warningSound);

    static string GetWord<T>(T name) where T : struct, Enum => name is Color.MUTLI ? "Multi" : Utils.ToPascalCase(JSONUtils.EnumToKey(name));

    void Beat()
    {
        var burnt = totalDuration > 0 ? (totalDuration - timeRemaining) / totalDuration : 0;
        var step = burnt * FASTEST_PULSE * Time.delta;
        var bound = m_isGrowing ? 1 + PULSE : 1 - PULSE;
        m_renderer.swell = m_isGrowing ? MathF.Min(m_renderer.swell + step, bound) : MathF.Max(m_renderer.swell - step, bound);
        if (m_renderer.swell == bound)
            m_isGrowing = !m_isGrowing;
    }

    void Explode()
    {
        m_hasExploded = true;
        VisualEffectManager.Play("colorBombExplosion" + GetWord(color), transform.position);
        SoundEffectManager.Play("colorBombExplode");
        foreach (var item in RaduisExploder.GetItemsInRadius(transform.position, EXPLOSION_RADIUS))
        {
            if (item != m_item)
                ColorItem(item);
        }
        SoundEffect.Clear(ref m_warningSound);
        Events.Raise(OnExploded, handler => handler(this));
        m_item.Disappear(DISAPPEAR_DELAY);
    }

    /// <summary>The paint reaches those first that lie near.</summary>
    void ColorItem(Item item)
    {
        var reach = (Vector3.Distance(transform.position, item.transform.position) - 0.5f) / 2;
        var paint = color == Color.MUTLI ? RINGS[Math.Clamp((int)MathF.Floor(reach * RINGS.Length), 0, RINGS.Length - 1)] : color;
        item.SetColor(COLORS[(int)paint], reach * 0.2f);
    }
}

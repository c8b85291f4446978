namespace Tumblebox;

/// <summary>The card of one kind of thing to find: its portrait, and how many are missing.</summary>
public sealed class GoalItemVisual : Component
{
    const string PATH = "Prefabs/UI/Elements/GoalItemVisual";
    const float APPEARING_DURATION = 0.3f;
    const float CARD_ANIMATION_SCALE = 1.1f;
    const float COUNTER_ANIMATION_SCALE = 1.35f;
    const float COUNTER_ANIMATION_DURATION = 0.5f;

    RawPicture m_itemImage = null!;
    SceneObject m_counter = null!;
    Label m_counterText = null!;
    SceneObject m_checkmark = null!;
    Particles m_sparks = null!;
    GoalItem? m_item;
    int m_shownCount;
    float m_timer;
    float m_delay;

    public static GoalItemVisual Create(Transform parent)
    {
        var card = ResourcesManager.Load<Template>(PATH)!.Create(parent).Get<GoalItemVisual>()!;
        Utils.BindComponent(ref card.m_itemImage, "ItemImage", card.transform);
        Utils.BindSceneObject(ref card.m_counter, "Counter", card.transform);
        Utils.BindComponent(ref card.m_counterText, "CounterText", card.transform);
        Utils.BindSceneObject(ref card.m_checkmark, "Checkmark", card.transform);
        Utils.BindComponent(ref card.m_sparks, "Sparks", card.transform);
        return card;
    }

    /// <param name="delay">Seconds until it appears.</param>
    public void Load(GoalItem goal, float delay)
    {
        m_item = goal;
        m_delay = delay;
        m_timer = 0;
        transform.localScale = Vector3.Zero;
        m_itemImage.texture = ItemManager.GetProperties(goal.id) is { } entry ? ResourcesManager.Load<Texture>(entry.portrait) : null;
        m_itemImage.enabled = m_itemImage.texture != null;
        Show(goal.remaining);
    }

    protected override void Update()
    {
        if (m_item == null)
            return;
        if (m_shownCount != m_item.remaining)
        {
            Show(m_item.remaining);
            m_timer = m_delay + APPEARING_DURATION;
            m_sparks.Play();
        }
        m_timer += Time.delta;
        var sinceShown = m_timer - m_delay - APPEARING_DURATION;
        var bounce = Pulse.Apply(1, CARD_ANIMATION_SCALE, sinceShown, COUNTER_ANIMATION_DURATION, Pulse.Type.BLIP_EARLY);
        transform.localScale = new(Easing.Apply(0, 1, m_timer - m_delay, APPEARING_DURATION, Easing.Type.OUT_BACK) * bounce);
        var punch = Pulse.Apply(1, COUNTER_ANIMATION_SCALE, sinceShown, COUNTER_ANIMATION_DURATION, Pulse.Type.BLIP_EARLY);
        m_counter.transform.localScale = m_checkmark.transform.localScale = new(punch);
    }

    void Show(int count)
    {
        m_shownCount = count;
        m_counterText.text = $"{count}";
        m_counter.SetActive(count > 0);
        m_checkmark.SetActive(count < 1);
    }
}

namespace Tumblebox;

/// <summary>Shows the bomb that goes off next, and its seconds.</summary>
public sealed class ElementCardColorBomb : ElementCard
{
    const float LONG_TIME = 15;
    const float MID_TIME = 5;

    static readonly Color TEXT_COLOR_LONG = new Color32(255, 216, 61, 255);
    static readonly Color TEXT_COLOR_MID = new Color32(249, 136, 34, 255);
    static readonly Color TEXT_COLOR_SHORT = new Color32(246, 59, 39, 255);

    [Part] Label m_timeText = null!;
    [Part] Picture m_itemImage = null!;
    ColorBomb? m_bomb;
    int m_shownSeconds = -1;

    public override Type type => Type.COLOR_BOMB;

    public override void RegisterEventHandlers()
    {
        base.RegisterEventHandlers();
        ColorBomb.OnActivated += OnBombChanged;
        ColorBomb.OnExploded += OnBombChanged;
    }

    public override void ReleaseEventHandlers()
    {
        base.ReleaseEventHandlers();
        ColorBomb.OnActivated -= OnBombChanged;
        ColorBomb.OnExploded -= OnBombChanged;
    }

    protected override bool IsOne(Item item) => item.type == Item.Type.COLOR_BOMB;

    protected override void RefreshCount()
    {
        base.RefreshCount();
        m_bomb = FindNext();
        if (m_bomb != null && ItemManager.GetProperties(m_bomb.id) is { } properties)
            m_itemImage.sprite = ResourcesManager.Load<Sprite>(properties.portrait);
    }

    protected override void Update()
    {
        base.Update();
        if (m_bomb == null)
            return;
        var seconds = (int)MathF.Ceiling(MathF.Max(0, m_bomb.timeRemaining));
        m_timeText.color = m_bomb.timeRemaining > LONG_TIME ? TEXT_COLOR_LONG : m_bomb.timeRemaining > MID_TIME ? TEXT_COLOR_MID : TEXT_COLOR_SHORT;
        if (seconds == m_shownSeconds)
            return;
        m_shownSeconds = seconds;
        m_timeText.text = seconds.ToString();
    }

    ColorBomb? FindNext()
    {
        ColorBomb? next = null;
        foreach (var item in m_level == null ? [] : m_level.board.items ?? [])
        {
            var bomb = item != null && IsOne(item) ? item.Get<ColorBomb>() : null;
            if (bomb != null && (next == null || (bomb.timeRemaining, bomb.color).CompareTo((next.timeRemaining, next.color)) < 0))
                next = bomb;
        }
        return next;
    }

    void OnBombChanged(ColorBomb bomb) => dirty = true;
}

namespace Tumblebox;

/// <summary>
/// What somebody will win, in a bubble that goes by itself. It lies on what else is to be read there: the next tap takes it away, wherever that goes, and
/// so does the wheel.
/// </summary>
public sealed class RewardTooltip : Toast
{
    /// <summary>Between the bubble and the edge of the screen.</summary>
    const float MARGIN = 16;

    [Part("TooltipContainer")] RectTransform m_container = null!;
    [Part("this")] Canvas m_layer = null!;
    Reward[]? m_rewards;
    Vector2? m_place;

    public void Show(Reward[] rewards, bool hideSymbols = true)
    {
        if (m_rewards != rewards)
            RewardElement.Fill(m_container, rewards, hideSymbols: hideSymbols);
        m_rewards = rewards;
        MoveOntoScreen();
        transform.SetAsLastSibling();
        Animate(0);
        Play();
    }

    public override void Animate(float t)
    {
        base.Animate(t);
        // A long list has many bubbles that nobody sees.
        m_layer.enabled = t > 0;
    }

    protected override void Update()
    {
        base.Update();
        if (m_layer.enabled && (Input.isTouchBegun || Input.wheel != 0))
            Hide();
    }

    /// <summary>Many prizes of something near the edge need more room than there is beside it. The pointer stays with what they belong to.</summary>
    void MoveOntoScreen()
    {
        var place = m_place ??= m_container.anchoredPosition;
        m_container.anchoredPosition = place;
        var width = m_container.rect.width * m_container.localScale.X;
        var left = m_container.position.X - width * m_container.pivot.X;
        var inside = MathF.Max(MARGIN, MathF.Min(left, Display.width - MARGIN - width));
        m_container.anchoredPosition = place with { X = place.X + inside - left };
    }
}

namespace Tumblebox;

/// <summary>A place of the room: its three colours lie over the white clay, all of them clear but one.</summary>
public sealed class DecorationStep : Component
{
    const float CHOOSE_COLOR_ANIMATION_DURATION = 0.17f;

    [Part("this")] PictureStep m_step = null!;
    [Part("State")] CanvasGroup[] m_states = null!;
    [Part] SceneObject m_selection = null!;
    int m_color;
    int m_colorBefore;
    float m_timer = CHOOSE_COLOR_ANIMATION_DURATION;

    /// <summary>The light that shows which white place is meant.</summary>
    public bool isSelected { get => m_selection.activeSelf; set => m_selection.SetActive(value); }
    public bool isChanging => m_timer < CHOOSE_COLOR_ANIMATION_DURATION;

    /// <summary>The player still has to see what was painted.</summary>
    public bool isBuilding => m_step.isBuilding;

    /// <param name="color">From 1 on; 0 is clay.</param>
    public void Show(int color)
    {
        m_step.Show(isBuilt: color > 0);
        Turn(color);
        m_timer = CHOOSE_COLOR_ANIMATION_DURATION;
        Fade();
    }

    /// <summary>The same before the player's eyes.</summary>
    public void Turn(int color)
    {
        (m_colorBefore, m_color) = (m_color, color);
        m_timer = 0;
    }

    public void Build() => m_step.Build();

    /// <summary>How clear a colour is at the moment.</summary>
    public float GetAlpha(int color) => m_states[color - 1].alpha;

    protected override void Update()
    {
        if (!isChanging)
            return;
        m_timer += Time.unscaledDelta;
        Fade();
    }

    void Fade()
    {
        for (var i = 0; i < m_states.Length; i++)
        {
            if (i + 1 == m_color)
                m_states[i].alpha = Easing.Apply(0, 1, m_timer, CHOOSE_COLOR_ANIMATION_DURATION, Easing.Type.OUT_CUBIC);
            else
                m_states[i].alpha = i + 1 == m_colorBefore ? Easing.Apply(1, 0, m_timer, CHOOSE_COLOR_ANIMATION_DURATION, Easing.Type.IN_CUBIC) : 0;
        }
    }
}

namespace Tumblebox;

/// <summary>Comes up from below and holds a place of the room in its three colours. Trying one on is free; the button below them pays.</summary>
public sealed class ColorSelection : Component
{
    const string PRICE_SPRITE = "<sprite=\"DecorationEventCurrencyIcon\" index=0>";

    [Part("this")] Animator m_animator = null!;
    [Part("ColorSelectionButton")] Animator[] m_colors = null!;
    [Part] Label m_actionCostText = null!;
    [Part] Label m_disabledText = null!;
    [Part] SceneObject m_selectButton = null!;
    [Part] SceneObject m_disabledButton = null!;
    int m_color;

    /// <summary>It still comes or goes.</summary>
    public bool isMoving => m_animator.time < 1;

    /// <summary>From 0, when it is away, to 1.</summary>
    public float openness => m_animator.state == "In" ? Maths.Clamp01(m_animator.time) : 1 - Maths.Clamp01(m_animator.time);

    /// <param name="step">From 0 on.</param>
    /// <param name="color">Its present one; 0 for white.</param>
    public void Open(int step, int color)
    {
        sceneObject.SetActive(true);
        var name = $"Step{step + 1:D2}Color";
        for (var i = 0; i < m_colors.Length; i++)
        {
            foreach (var thing in m_colors[i].sceneObject.FindChild("Things")!.transform.children)
                thing.sceneObject.SetActive(thing.name == name);
            m_colors[i].Play(i + 1 == color ? "Selected" : "Deselected", 1);
        }
        m_color = color;
        foreach (var label in new[] { m_actionCostText, m_disabledText })
        {
            if (color > 0)
                TextLocalization.Show(label, "decorationEventActionFreeText");
            else
                TextLocalization.Show(label, "decorationEventActionCostText", PRICE_SPRITE, DecorationEventManager.GetCurrencyPriceForStep());
        }
        Allow(false);
        m_animator.Play("In");
    }

    public void Leave() => m_animator.Play("Out");

    public void Choose(int color)
    {
        if (m_color > 0)
            m_colors[m_color - 1].Play("Deselected");
        m_colors[color - 1].Play("Selected");
        m_color = color;
    }

    /// <summary>Whether the button below can be used.</summary>
    public void Allow(bool isAllowed)
    {
        m_selectButton.SetActive(isAllowed);
        m_disabledButton.SetActive(!isAllowed);
    }
}

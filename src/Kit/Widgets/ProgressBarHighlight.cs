namespace Tumblebox;

/// <summary>A shine that rides on the end of the bar beside it.</summary>
public sealed class ProgressBarHighlight : Component
{
    IFillable m_progressBar = null!;
    float m_progressBarWidth;

    public Graphic highlight { get; set; } = null!;

    /// <summary>How high the shine is, by how full the bar is.</summary>
    public Curve scaleOverProgress { get; set; } = Curve.Linear(0, 1, 1, 1);
    public Curve alphaOverProgress { get; set; } = Curve.Linear(0, 1, 1, 1);

    protected override void Wake()
    {
        m_progressBar = Get<IFillable>()!;
        if (m_progressBar is not (Plate or Picture { kind: not (Picture.Kind.SIMPLE or Picture.Kind.SLICED) }))
            Log.Warning($"[ProgressBarHighlight] '{name}' is not a filled image, can't be used as a progress bar");
        else if (m_progressBar is Picture { kind: Picture.Kind.FILLED_VERTICAL or Picture.Kind.FILLED_ROUND })
            Log.Warning("[ProgressBarHighlight] Only horizontal fill supported");
        m_progressBarWidth = rectTransform.size.X;
    }

    protected override void LateUpdate()
    {
        if (!m_progressBar.Exists())
            return;
        var fill = m_progressBar.fillAmount;
        var place = highlight.rectTransform;
        place.anchoredPosition = place.anchoredPosition with { X = m_progressBarWidth * fill - m_progressBarWidth / 2 };
        place.localScale = new(1, scaleOverProgress.Evaluate(fill), 1);
        Utils.SetAlpha(highlight, alphaOverProgress.Evaluate(fill));
    }
}

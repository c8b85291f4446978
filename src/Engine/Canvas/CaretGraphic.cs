namespace Tumblebox.Engine;

/// <summary>The blinking line where the next letter goes, and the area behind what is selected.</summary>
sealed class CaretGraphic : Graphic
{
    const float WIDTH = 5;
    const float BLINK = 0.53f;

    readonly List<Rect> m_selection = [];
    Rect m_caret;
    bool m_isShown;
    double m_since;

    public CaretGraphic() => catchesTouches = false;

    /// <param name="caret">From the lower left corner of the text; its width doesn't count.</param>
    public void Show(bool isShown, Rect caret, List<Rect> selection, Color ink)
    {
        m_isShown = isShown;
        m_caret = caret;
        m_selection.Clear();
        m_selection.AddRange(selection);
        color = ink;
        // It doesn't blink while one types.
        m_since = Time.unscaledNow;
    }

    internal override void Draw(CanvasPainter painter, in Look look)
    {
        if (!m_isShown)
            return;
        var (corner, matrix) = (rectTransform.rect.position, FindMatrix(look));
        foreach (var area in m_selection)
            painter.AddArea(look, area with { x = area.x + corner.X, y = area.y + corner.Y }, matrix, color with { a = 0.25f });
        if ((Time.unscaledNow - m_since) % (2 * BLINK) < BLINK)
            painter.AddArea(look, new(m_caret.x + corner.X - WIDTH / 2, m_caret.y + corner.Y, WIDTH, m_caret.height), matrix, color);
    }
}

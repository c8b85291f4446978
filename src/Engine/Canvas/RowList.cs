using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>
/// A list of any length that only makes the rows one sees, and uses them again. Stands beside a <see cref="ScrollView"/> and
/// fills its content. Rows may differ in height: one that follows its content is measured after it was set.
/// </summary>
public sealed class RowList : Component
{
    /// <summary>Rows kept ready past both ends, in canvas units.</summary>
    const float AHEAD = 60;

    readonly List<(SceneObject cell, int index)> m_shown = [];
    readonly Stack<SceneObject> m_spare = new();
    readonly List<float> m_heights = [];
    ScrollView? m_scroll;
    float m_usualHeight;
    (float top, float height) m_shownPart;
    bool m_isStale;

    public IRowSource? source { get; set; }

    /// <summary>The path of a row's template.</summary>
    public string row { get; set; } = "";
    public float spacing { get; set; }

    /// <summary>Room above the first row and below the last.</summary>
    public float padding { get; set; }

    /// <summary>Makes a row from something else than a template.</summary>
    internal Func<Transform, SceneObject>? rowMaker { get; set; }

    ScrollView scroll
    {
        get
        {
            if (m_scroll == null)
                m_scroll = Get<ScrollView>();
            return m_scroll == null ? throw new InvalidOperationException($"The list {name} has no scroll view beside it.") : m_scroll;
        }
    }

    /// <summary>Starts anew at the top.</summary>
    public void Reload()
    {
        m_heights.Clear();
        Refresh();
        scroll.normalizedPosition = new(0, 1);
        Show();
    }

    /// <summary>Rows were added or changed: what one sees stays where it is, and the finger keeps the row that it is on.</summary>
    public void Refresh()
    {
        m_isStale = true;
        Show();
    }

    /// <summary>One row changed: the others need not be looked at.</summary>
    public void Refresh(int index)
    {
        var content = scroll.content;
        if (content == null || source is not { } rows || m_isStale)
            return;
        foreach (var (cell, shown) in m_shown)
        {
            if (shown != index || cell == null)
                continue;
            Fill(cell, index, content, rows);
            m_shownPart = default;
            return;
        }
    }

    /// <summary>The source has a row more. Those below it move on, unless it is above what one looks at.</summary>
    public void Insert(int index)
    {
        var content = scroll.content;
        if (content == null || m_usualHeight == 0 || m_isStale)
        {
            Refresh();
            return;
        }
        var isAbove = TopOf(index) < FindScrolled(content) - 1;
        m_heights.Insert(index, m_usualHeight);
        Shift(index, 1, m_usualHeight + spacing, content, isAbove);
    }

    /// <summary>The source has a row less.</summary>
    public void Remove(int index)
    {
        var content = scroll.content;
        if (content == null || m_isStale || index >= m_heights.Count)
        {
            Refresh();
            return;
        }
        var height = m_heights[index] + spacing;
        var isAbove = TopOf(index) + height <= FindScrolled(content);
        for (var i = m_shown.Count - 1; i >= 0; i--)
        {
            if (m_shown[i].index == index)
                PutAway(i);
        }
        m_heights.RemoveAt(index);
        Shift(index, -1, -height, content, isAbove);
    }

    /// <summary>Brings a row to the top of the view, or as near as the list's end allows.</summary>
    public void ScrollTo(int index)
    {
        var content = scroll.content;
        if (content == null)
            return;
        scroll.StopMoving();
        // Rows that come into sight there may turn out higher than was thought.
        for (var attempt = 0; attempt < 3; attempt++)
        {
            var most = MathF.Max(0, TotalHeight() - ViewHeight());
            content.anchoredPosition += new Vector2(0, Math.Clamp(TopOf(index) - padding, 0, most) - FindScrolled(content));
            Show();
        }
    }

    protected internal override void LateUpdate() => Show();

    void Show()
    {
        var content = scroll.content;
        if (source is not { } rows || content == null)
            return;
        if (m_isStale || m_heights.Count != rows.GetItemCount())
            Recount(rows.GetItemCount(), content);
        if (m_isStale)
            Refill(content, rows);
        var top = FindScrolled(content);
        var height = ViewHeight();
        if ((top, height) == m_shownPart && m_shown.Count > 0)
            return;
        var (from, to) = (top - AHEAD, top + height + AHEAD);
        for (var i = m_shown.Count - 1; i >= 0; i--)
        {
            var start = TopOf(m_shown[i].index);
            if (start > to || start + m_heights[m_shown[i].index] < from)
                PutAway(i);
        }
        var y = padding;
        for (var i = 0; i < m_heights.Count && y <= to; i++)
        {
            if (y + m_heights[i] >= from && !IsShown(i))
            {
                var cell = m_spare.Count > 0 ? m_spare.Pop() : Make(content);
                m_shown.Add((cell, i));
                cell.SetActive(true);
                Fill(cell, i, content, rows);
                top = FindScrolled(content);
                (from, to) = (top - AHEAD, top + height + AHEAD);
            }
            y += m_heights[i] + spacing;
        }
        m_shownPart = (top, height);
    }

    void Refill(RectTransform content, IRowSource rows)
    {
        m_isStale = false;
        for (var i = m_shown.Count - 1; i >= 0; i--)
        {
            if (m_shown[i].cell == null)
                PutAway(i);
            else
                Fill(m_shown[i].cell, m_shown[i].index, content, rows);
        }
    }

    /// <summary>Sets up a row and puts it, and those below it, where its height wants them.</summary>
    void Fill(SceneObject cell, int index, RectTransform content, IRowSource rows)
    {
        rows.SetCell(cell, index);
        var rectangle = (RectTransform)cell.transform;
        var height = rectangle.size.Y;
        rectangle.anchorMin = rectangle.anchorMin with { Y = 1 };
        rectangle.anchorMax = rectangle.anchorMax with { Y = 1 };
        rectangle.anchoredPosition = rectangle.anchoredPosition with { Y = -TopOf(index) - height * (1 - rectangle.pivot.Y) };
        var change = height - m_heights[index];
        if (change == 0)
            return;
        m_heights[index] = height;
        foreach (var (other, at) in m_shown)
        {
            if (at > index)
                ((RectTransform)other.transform).anchoredPosition -= new Vector2(0, change);
        }
        SetHeight(content);
        // A row above the view that turns out higher must not push away what one looks at.
        if (TopOf(index) + height - change <= FindScrolled(content))
            content.anchoredPosition += new Vector2(0, change);
    }

    /// <summary>Rows from an index on have other numbers now, and are further down.</summary>
    void Shift(int index, int step, float way, RectTransform content, bool keepsView)
    {
        for (var i = 0; i < m_shown.Count; i++)
        {
            var (cell, shown) = m_shown[i];
            if (shown < index || cell == null)
                continue;
            m_shown[i] = (cell, shown + step);
            ((RectTransform)cell.transform).anchoredPosition -= new Vector2(0, way);
        }
        SetHeight(content);
        if (keepsView)
            content.anchoredPosition += new Vector2(0, way);
        m_shownPart = default;
    }

    void Recount(int count, RectTransform content)
    {
        m_shownPart = default;
        if (m_usualHeight == 0 && count > 0)
        {
            var cell = Make(content);
            m_usualHeight = ((RectTransform)cell.transform).size.Y;
            cell.SetActive(false);
            m_spare.Push(cell);
        }
        for (var i = m_shown.Count - 1; i >= 0; i--)
        {
            if (m_shown[i].index >= count)
                PutAway(i);
        }
        if (m_heights.Count > count)
            m_heights.RemoveRange(count, m_heights.Count - count);
        while (m_heights.Count < count)
            m_heights.Add(m_usualHeight);
        SetHeight(content);
    }

    SceneObject Make(RectTransform content)
    {
        if (rowMaker != null)
            return rowMaker(content);
        var template = Resources.Load<Template>(row) ?? throw new FileNotFoundException($"The list {name} has no template \"{row}\" for its rows.");
        return template.Create(content);
    }

    void PutAway(int place)
    {
        var cell = m_shown[place].cell;
        m_shown.RemoveAt(place);
        if (cell == null)
            return;
        cell.SetActive(false);
        m_spare.Push(cell);
    }

    bool IsShown(int index)
    {
        foreach (var (_, shown) in m_shown)
        {
            if (shown == index)
                return true;
        }
        return false;
    }

    void SetHeight(RectTransform content)
    {
        // It grows downwards, whatever its pivot is.
        var top = content.offsetMax.Y;
        content.size = content.size with { Y = TotalHeight() };
        content.anchoredPosition += new Vector2(0, top - content.offsetMax.Y);
    }

    float ViewHeight() => (scroll.viewport == null ? rectTransform : scroll.viewport).rect.height;

    /// <summary>How much of the content is above the view.</summary>
    float FindScrolled(RectTransform content)
    {
        var view = scroll.viewport == null ? rectTransform : scroll.viewport;
        return view.ToLocal(content.ToWorld(new(0, content.rect.yMax, 0))).Y - view.rect.yMax;
    }

    float TotalHeight() => m_heights.Count == 0 ? 0 : TopOf(m_heights.Count) - spacing + padding;

    float TopOf(int index)
    {
        var top = padding;
        for (var i = 0; i < index; i++)
            top += m_heights[i] + spacing;
        return top;
    }
}

public interface IRowSource
{
    int GetItemCount();
    void SetCell(SceneObject cell, int index);
}

namespace Tumblebox;

/// <summary>Finds how far a list has to be scrolled to show one of its children.</summary>
public static class ScrollViewHelper
{
    /// <summary>Where in the view the child is to lie: the first three for columns, the others for rows.</summary>
    public enum ChildAlignment { TOP, MIDDLE, BOTTOM, LEFT, CENTER, RIGHT }

    /// <summary>The box around a rectangle, in another one's space; an empty one around none.</summary>
    public static Bounds TransformBoundsTo(RectTransform? source, Transform target)
    {
        if (source == null)
            return default;
        Span<Vector3> corners = stackalloc Vector3[4];
        source.GetCorners(corners);
        var box = new Bounds(target.ToLocal(corners[0]), default);
        foreach (var corner in corners[1..])
            box.Encapsulate(target.ToLocal(corner));
        return box;
    }

    /// <summary>A way in canvas units as a share of what there is to scroll.</summary>
    /// <param name="axis">0 for rows, 1 for columns.</param>
    public static float NormalizeScrollDistance(ScrollView scrollRect, int axis, float distance)
    {
        var view = FindViewport(scrollRect);
        return distance / (TransformBoundsTo(scrollRect.content, view).size[axis] - view.size[axis]);
    }

    public static float GetChildScrollPositionVertical(ScrollView scrollRect, Component child, ChildAlignment align, float offset = 0) =>
        child.transform is RectTransform rectangle ? GetChildScrollPositionVertical(scrollRect, rectangle, align, offset) : 0;

    public static float GetChildScrollPositionVertical(ScrollView scrollRect, RectTransform child, ChildAlignment align, float offset = 0)
    {
        var view = FindViewport(scrollRect);
        var (area, box) = (view.rect, TransformBoundsTo(child, view));
        var shift = align switch
        {
            ChildAlignment.TOP => area.yMax - box.max.Y,
            ChildAlignment.MIDDLE => area.center.Y - box.center.Y,
            ChildAlignment.BOTTOM => area.yMin - box.min.Y,
            _ => 0,
        };
        return Maths.Clamp01(scrollRect.normalizedPosition.Y - NormalizeScrollDistance(scrollRect, 1, shift + offset));
    }

    public static float GetChildScrollPositionHorizontal(ScrollView scrollRect, Component child, ChildAlignment align, float offset = 0) =>
        child.transform is RectTransform rectangle ? GetChildScrollPositionHorizontal(scrollRect, rectangle, align, offset) : 0;

    /// <summary>LEFT and RIGHT name the way that the child leaves free: LEFT puts it to the view's right end.</summary>
    public static float GetChildScrollPositionHorizontal(ScrollView scrollRect, RectTransform child, ChildAlignment align, float offset = 0)
    {
        var view = FindViewport(scrollRect);
        var (area, box) = (view.rect, TransformBoundsTo(child, view));
        var shift = align switch
        {
            ChildAlignment.LEFT => area.xMax - box.max.X,
            ChildAlignment.CENTER => area.center.X - box.center.X,
            ChildAlignment.RIGHT => area.xMin - box.min.X,
            _ => 0,
        };
        return Maths.Clamp01(scrollRect.normalizedPosition.X - NormalizeScrollDistance(scrollRect, 0, shift + offset));
    }

    public static void ScrollToChildVertical(ScrollView scrollRect, RectTransform child, ChildAlignment align, float offset = 0) =>
        scrollRect.normalizedPosition = scrollRect.normalizedPosition with { Y = GetChildScrollPositionVertical(scrollRect, child, align, offset) };

    public static void ScrollToChildHorizontal(ScrollView scrollRect, RectTransform child, ChildAlignment align, float offset = 0) =>
        scrollRect.normalizedPosition = scrollRect.normalizedPosition with { X = GetChildScrollPositionHorizontal(scrollRect, child, align, offset) };

    static RectTransform FindViewport(ScrollView scrollRect) => scrollRect.viewport == null ? scrollRect.rectTransform : scrollRect.viewport;
}

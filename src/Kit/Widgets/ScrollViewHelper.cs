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

    public static float GetChildScrollPositionVertical(ScrollView scrollRect, RectTransform child, ChildAlignment align, float offset = 0) =>
        GetScrollPosition(scrollRect, child, 1, offset, align switch
        {
            ChildAlignment.TOP => 1,
            ChildAlignment.MIDDLE => 0.5f,
            ChildAlignment.BOTTOM => 0,
            _ => null,
        });

    public static float GetChildScrollPositionHorizontal(ScrollView scrollRect, Component child, ChildAlignment align, float offset = 0) =>
        child.transform is RectTransform rectangle ? GetChildScrollPositionHorizontal(scrollRect, rectangle, align, offset) : 0;

    /// <summary>LEFT and RIGHT name the side that the child leaves free: LEFT puts it to the view's right end.</summary>
    public static float GetChildScrollPositionHorizontal(ScrollView scrollRect, RectTransform child, ChildAlignment align, float offset = 0) =>
        GetScrollPosition(scrollRect, child, 0, offset, align switch
        {
            ChildAlignment.LEFT => 1,
            ChildAlignment.CENTER => 0.5f,
            ChildAlignment.RIGHT => 0,
            _ => null,
        });

    public static void ScrollToChildVertical(ScrollView scrollRect, RectTransform child, ChildAlignment align, float offset = 0) =>
        scrollRect.normalizedPosition = scrollRect.normalizedPosition with { Y = GetChildScrollPositionVertical(scrollRect, child, align, offset) };

    public static void ScrollToChildHorizontal(ScrollView scrollRect, RectTransform child, ChildAlignment align, float offset = 0) =>
        scrollRect.normalizedPosition = scrollRect.normalizedPosition with { X = GetChildScrollPositionHorizontal(scrollRect, child, align, offset) };

    /// <param name="share">The point of both the view and the child that are to meet, from 0 to 1 along the axis; none leaves the child where it is.</param>
    static float GetScrollPosition(ScrollView scrollRect, RectTransform child, int axis, float offset, float? share)
    {
        var view = FindViewport(scrollRect);
        var box = TransformBoundsTo(child, view);
        var shift = share is { } at ? view.rect.position[axis] + view.size[axis] * at - box.min[axis] - box.size[axis] * at : 0;
        return Maths.Clamp01(scrollRect.normalizedPosition[axis] - NormalizeScrollDistance(scrollRect, axis, shift + offset));
    }

    static RectTransform FindViewport(ScrollView scrollRect) => scrollRect.viewport == null ? scrollRect.rectTransform : scrollRect.viewport;
}

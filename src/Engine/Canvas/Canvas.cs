namespace Tumblebox.Engine;

/// <summary>Begins a tree of rectangles that is drawn over the world. Its units are the display's.</summary>
public sealed class Canvas : Component
{
    static List<Canvas>? m_running;

    /// <summary>Canvases are drawn from the lowest to the highest; inside another one only if <see cref="overrideSorting"/> is set.</summary>
    public int sortingOrder { get; set; }

    /// <summary>Drawn after everything else in the canvas around it, and before what comes after that one.</summary>
    public bool overrideSorting { get; set; }

    /// <summary>The nearest one above that runs.</summary>
    Canvas? around
    {
        get
        {
            for (var t = transform.m_parent as RectTransform; !ReferenceEquals(t, null); t = t.m_parent as RectTransform)
            {
                var canvas = t.sceneObject.Get<Canvas>();
                if (canvas != null && canvas.isActiveAndEnabled)
                    return canvas;
            }
            return null;
        }
    }

    /// <summary>Drawn by itself over the rest of a canvas; over the world when that is null.</summary>
    internal bool IsLayerOf(Canvas? canvas) => (overrideSorting || ReferenceEquals(canvas, null)) && ReferenceEquals(around, canvas);

    /// <summary>All that run, from the lowest to the highest; equal ones in hierarchy order.</summary>
    internal static List<Canvas> Sort()
    {
        var running = m_running ??= [];
        // By insertion: they nearly always are in order, and those without an order among them stay as they are.
        for (var i = 1; i < running.Count; i++)
        {
            var canvas = running[i];
            var at = i;
            for (; at > 0 && IsBefore(canvas, running[at - 1]); at--)
                running[at] = running[at - 1];
            running[at] = canvas;
        }
        return running;
    }

    protected internal override void Enable() => (m_running ??= []).Add(this);

    protected internal override void Disable() => m_running?.Remove(this);

    static bool IsBefore(Canvas a, Canvas b) =>
        a.sortingOrder != b.sortingOrder ? a.sortingOrder < b.sortingOrder : IsBefore(a.transform, b.transform);

    static bool IsBefore(Transform a, Transform b)
    {
        var (depthA, depthB) = (Depth(a), Depth(b));
        var (x, y) = (a, b);
        for (var i = depthA; i > depthB; i--)
            x = x.m_parent!;
        for (var i = depthB; i > depthA; i--)
            y = y.m_parent!;
        if (ReferenceEquals(x, y))
            return depthA < depthB;
        while (!ReferenceEquals(x.m_parent, y.m_parent))
            (x, y) = (x.m_parent!, y.m_parent!);
        // Roots of different scenes have no order among them: they stay as they are.
        return (!ReferenceEquals(x.m_parent, null) || x.sceneObject.m_scene == y.sceneObject.m_scene) && x.siblingIndex < y.siblingIndex;

        static int Depth(Transform t)
        {
            var depth = 0;
            for (var parent = t.m_parent; !ReferenceEquals(parent, null); parent = parent.m_parent)
                depth++;
            return depth;
        }
    }
}

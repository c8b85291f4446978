namespace Tumblebox.Engine;

/// <summary>Draws the canvases over the world.</summary>
static class CanvasDrawer
{
    const float INVISIBLE = 0.002f;

    static CanvasPainter? m_painter;

    /// <param name="viewport">Where on the window, in pixels from the lower left corner; one canvas is 1080 units wide across it.</param>
    internal static void Draw(Rect viewport)
    {
        var painter = m_painter ??= new();
        painter.Begin(viewport);
        foreach (var canvas in Canvas.FindLayers())
        {
            if (canvas.isOwnLayer)
                Draw(painter, (RectTransform)canvas.transform, LookFromAbove(canvas.transform), isLayer: true);
        }
        painter.Flush();
    }

    static void Draw(CanvasPainter painter, RectTransform rectangle, Look look, bool isLayer = false)
    {
        var components = rectangle.sceneObject.components;
        var hasMask = false;
        for (var i = 0; i < components.Count; i++)
        {
            var component = components[i];
            if (!component.isActiveAndEnabled)
                continue;
            if (component is CanvasGroup group)
                look = look with { alpha = look.alpha * Maths.Clamp01(group.alpha) };
            else if (component is Pressable pressable)
                look = look with { light = look.light * pressable.light, grey = MathF.Max(look.grey, pressable.grey), sink = look.sink + pressable.sink, squeeze = pressable.sink };
            else if (component is RectMask)
                hasMask = true;
            else if (component is Canvas canvas && canvas.overrideSorting && !isLayer)
                return;
        }
        if (look.alpha < INVISIBLE)
            return;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is Graphic graphic && graphic.isActiveAndEnabled)
                graphic.Draw(painter, look);
            else if (components[i] is Particles particles && particles.isActiveAndEnabled)
                painter.AddParticles(particles, look);
        }
        look = look with { squeeze = 0 };
        if (hasMask)
        {
            look = look with { clip = look.clip.Intersect(CanvasPainter.Enclose(rectangle.rect, rectangle.matrix)) };
            if (look.clip.width <= 0 || look.clip.height <= 0)
                return;
        }
        var children = rectangle.m_children;
        for (var i = 0; i < children.Count; i++)
        {
            if (children[i] is RectTransform child && child.sceneObject.activeSelf)
                Draw(painter, child, look);
        }
    }

    /// <summary>A canvas with an order of its own still fades with the groups around it, but no mask cuts it.</summary>
    static Look LookFromAbove(Transform canvas)
    {
        var alpha = 1f;
        for (var t = canvas.m_parent; !ReferenceEquals(t, null); t = t.m_parent)
        {
            var group = t.sceneObject.Get<CanvasGroup>();
            if (group != null && group.isActiveAndEnabled)
                alpha *= Maths.Clamp01(group.alpha);
        }
        return new(alpha, new(0, 0, Display.width, Display.height));
    }
}

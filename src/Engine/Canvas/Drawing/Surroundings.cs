using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>
/// Fills what a window of another shape leaves beside the screen, or above and below, in dimmer light. Whatever reaches across the whole
/// screen goes on there as in a mirror: the ground, the sky, and the shade behind a popup. So does what a <see cref="Backdrop"/> holds, and
/// never what a <see cref="Solo"/> does. Light and other things that reach beyond the screen themselves are seen as far as they go.
/// </summary>
sealed class Surroundings
{
    const float TOLERANCE = 1;
    const float LIGHT = 0.78f;

    // The edge of the screen casts a shadow, so that nobody looks for toys behind it.
    const float SHADOW_WIDTH = 70;
    static readonly Color SHADOW = new(0.04f, 0.05f, 0.18f, 0.45f);

    readonly List<(Graphic graphic, Look look, Rect area, int firstRun, int endRun)> m_graphics = [];
    ulong m_drawn;

    public void Begin() => m_graphics.Clear();

    /// <summary>Remembers a graphic that was just drawn on the screen, if it reaches across.</summary>
    /// <param name="firstRun">From here on the painter's pieces are its own.</param>
    public void Note(Graphic graphic, in Look look, int firstRun, int endRun)
    {
        // Letters would be mirrored, too.
        if (graphic is not (Picture or RawPicture or Plate or Light or Spotlight) || look.goesOn == false)
            return;
        var whole = CanvasPainter.Enclose(graphic.rectTransform.rect, graphic.rectTransform.matrix);
        var area = whole.Intersect(look.clip);
        var isSeen = area is { width: > 0, height: > 0 };
        if (graphic is Spotlight || look.goesOn == true && isSeen || area.width >= Display.width - TOLERANCE || area.height >= Display.height - TOLERANCE)
            m_graphics.Add((graphic, look, whole, firstRun, endRun));
    }

    /// <param name="isAllNew">The ground may have changed.</param>
    /// <returns>False when all looks the same.</returns>
    public bool Draw(CanvasPainter painter, Vector2 window, Rect viewport, bool isAllNew)
    {
        var drawn = 0ul;
        foreach (var (_, _, _, firstRun, endRun) in m_graphics)
            drawn = Patches.Mix(drawn, painter.FindLook(firstRun, endRun));
        if (drawn == m_drawn && !isAllNew)
            return false;
        m_drawn = drawn;
        for (var axis = 0; axis < 2; axis++)
        {
            var step = axis == 0 ? Vector2.UnitX : Vector2.UnitY;
            for (var i = 1; viewport.position[axis] - (i - 1) * viewport.size[axis] >= 1; i++)
                DrawMirror(painter, viewport, step * -i);
            for (var i = 1; viewport.position[axis] + i * viewport.size[axis] <= window[axis] - 1; i++)
                DrawMirror(painter, viewport, step * i);
        }
        GpuState.End(viewport);
        return true;
    }

    /// <param name="place">How many screens away from the real one.</param>
    void DrawMirror(CanvasPainter painter, Rect viewport, Vector2 place)
    {
        var isTurned = ((int)(place.X + place.Y) & 1) != 0;
        var axis = place.X != 0 ? 0 : 1;
        var side = Vector2.One;
        side[axis] = isTurned ? -1 : 1;
        viewport = viewport.Move(place * viewport.size);
        painter.Aim(viewport, side);
        var whole = new Look(1, new(0, 0, Display.width, Display.height), LIGHT);
        painter.AddArea(whole, whole.clip, Matrix4x4.Identity, SceneDrawer.emptiness);
        DrawGround(painter, whole);
        foreach (var (graphic, look, area, _, _) in m_graphics)
        {
            var dim = look with { light = look.light * LIGHT };
            // What ends with the screen has no more to show there: a sky that is only wide is mirrored above and below.
            var beyond = place[axis] > 0 ? (area.position + area.size - Display.size)[axis] : -area.position[axis];
            if (!graphic.reachesBeyond || MathF.Abs(beyond) <= TOLERANCE)
            {
                graphic.DrawBeside(painter, dim);
                continue;
            }
            painter.Flush();
            painter.Aim(viewport, Vector2.One, place * Display.size);
            graphic.Draw(painter, dim with { clip = look.clip.Move(place * Display.size) });
            painter.Flush();
            painter.Aim(viewport, side);
        }
        if (place.Length() == 1)
            DrawShadow(painter, whole, axis, isAtEnd: place[axis] > 0);
        painter.Flush();
    }

    static void DrawShadow(CanvasPainter painter, in Look look, int axis, bool isAtEnd)
    {
        var away = isAtEnd ? -1 : 1;
        var matrix = axis == 0 ? new Matrix4x4(0, 1, 0, 0, away, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1) : Matrix4x4.CreateScale(1, away, 1);
        if (isAtEnd)
            matrix.Translation = axis == 0 ? new(Display.width, 0, 0) : new(0, Display.height, 0);
        painter.AddArea(look, new(0, 0, MathF.Max(Display.width, Display.height), SHADOW_WIDTH), matrix, SHADOW with { a = 0 }, SHADOW);
    }

    /// <summary>What lies flat below everything in the world.</summary>
    static void DrawGround(CanvasPainter painter, in Look look)
    {
        var camera = Camera.main;
        if (camera == null)
            return;
        var matrix = Matrix4x4.Identity;
        foreach (var renderer in Renderer.visible)
        {
            if (renderer is not FlatRenderer flat || flat.texture == null || (camera.layers & 1 << flat.sceneObject.layer) == 0)
                continue;
            var (one, other) = (ToScreen(-0.5f), ToScreen(0.5f));
            var area = Rect.FromCorners(Vector2.Min(one, other), Vector2.Max(one, other));
            if (area.width < Display.width || area.height < Display.height)
                continue;
            var quads = new PictureQuads(painter, look, flat.texture, matrix, area, 1, Color.white);
            // As seen from its front: its x axis runs to the left.
            quads.Add(one, new(other.X, one.Y), other, new(one.X, other.Y), new(1, 0), new(0, 0), new(0, 1), new(1, 1));

            // By the middle of its sides: the ground rises, so its corners lie at different depths.
            Vector2 ToScreen(float side) =>
                new(camera.ToScreen(flat.transform.ToWorld(new(side, 0, 0))).X, camera.ToScreen(flat.transform.ToWorld(new(0, side, 0))).Y);
        }
    }
}

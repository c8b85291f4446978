namespace Tumblebox.Tests;

/// <summary>A running game with one empty canvas.</summary>
public abstract class CanvasFixture
{
    protected CanvasFixture()
    {
        host.Start();
        root = (RectTransform)new SceneObject("Canvas", onCanvas: true).transform;
        root.sceneObject.Add<Canvas>();
    }

    protected HeadlessHost host { get; } = new();
    protected RectTransform root { get; }

    /// <summary>A rectangle with its lower left corner at a point of its parent.</summary>
    protected static RectTransform Make(RectTransform parent, string name, float x, float y, float width, float height)
    {
        var made = (RectTransform)new SceneObject(name, parent, onCanvas: true).transform;
        made.anchorMin = made.anchorMax = made.pivot = Vector2.Zero;
        made.anchoredPosition = new(x, y);
        made.sizeDelta = new(width, height);
        return made;
    }

    /// <summary>One that can be touched.</summary>
    protected static RectTransform MakeArea(RectTransform parent, string name, float x, float y, float width, float height)
    {
        var made = Make(parent, name, x, y, width, height);
        made.sceneObject.Add<Picture>();
        return made;
    }

    /// <summary>Lower left corner and size, on the screen.</summary>
    protected static (float x, float y, float width, float height) Place(RectTransform rectangle)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        rectangle.GetCorners(corners);
        return (Round(corners[0].X), Round(corners[0].Y), Round(corners[2].X - corners[0].X), Round(corners[2].Y - corners[0].Y));

        static float Round(float value) => MathF.Round(value * 100) / 100;
    }
}

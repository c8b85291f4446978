using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>A window on a larger rectangle that the finger pushes about.</summary>
public class ScrollView : Component
{
    public event Action<Vector2>? OnScrolled;

    public RectTransform? content { get; set; }

    /// <summary>What clips the content; the own rectangle when not given.</summary>
    public RectTransform? viewport { get; set; }
    public bool horizontal { get; set; }
    public bool vertical { get; set; } = true;

    /// <summary>The content can be pulled past its end and springs back.</summary>
    public bool isElastic { get; set; } = true;
    public float wheelSpeed { get; set; } = 120;
    public Vector2 velocity { get; set; }

    /// <summary>0 shows the left or lower end, 1 the right or upper one.</summary>
    public Vector2 normalizedPosition { get; set; }

    protected void RaiseScrolled() => Events.Raise(OnScrolled, normalizedPosition);
}

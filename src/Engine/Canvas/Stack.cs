using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>Puts the active children in a row or a column.</summary>
public sealed class Stack : Arranger
{
    public bool vertical { get; set; }
    public float spacing { get; set; }

    /// <summary>Left, bottom, right, top.</summary>
    public Vector4 padding { get; set; }

    /// <summary>Where the children go when there is room left, 0 to 1 along each axis.</summary>
    public Vector2 align { get; set; } = new(0.5f);

    /// <summary>Its own rectangle becomes as large as the children need.</summary>
    public bool fitsContent { get; set; }

    /// <summary>Children fill the room across.</summary>
    public bool stretchesAcross { get; set; }

    protected internal override void Arrange() { }
}

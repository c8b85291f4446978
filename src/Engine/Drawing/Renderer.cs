using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>Makes an object visible in the world.</summary>
public abstract class Renderer : Component
{
    static List<Renderer>? m_visible;

    /// <summary>All that run, in the order in which they appeared.</summary>
    internal static List<Renderer> visible => m_visible ??= [];

    /// <summary>This renderer's own.</summary>
    public Material material { get; set; } = new("Toy");

    /// <summary>The shader of its material.</summary>
    public string shader { get => material.shader; set => material.shader = value; }

    /// <summary>The "_Color" of its material.</summary>
    public Color color { get => material.GetColor("_Color"); set => material.SetColor("_Color", value); }

    /// <summary>A rim around the shape; clear for none.</summary>
    public Color outline { get; set; }

    /// <summary>Drawn above everything else in the world, as a toy in the hand is.</summary>
    public bool isOnTop { get; set; }

    /// <summary>Draws it by this factor larger, while the object itself keeps its size: what rests against it isn't disturbed.</summary>
    public float swell { get; set; } = 1;

    /// <summary>The box around what is drawn, in the world.</summary>
    public Bounds bounds => Place(localBounds, transform.matrix);

    /// <summary>The same in the object's own space.</summary>
    internal abstract Bounds localBounds { get; }

    internal Matrix4x4 drawMatrix => swell == 1 ? transform.drawMatrix : Matrix4x4.CreateScale(swell) * transform.drawMatrix;

    /// <summary>Lies in the heap and darkens what is below it, as ground doesn't.</summary>
    internal virtual bool isSolid => true;

    /// <param name="detail">0 is the finest.</param>
    internal abstract MeshData? GetMesh(int detail);

    /// <summary>The box along the world's axes around one along an object's.</summary>
    internal static Bounds Place(Bounds box, in Matrix4x4 matrix)
    {
        var half = box.extents;
        var x = Vector3.Abs(new(matrix.M11, matrix.M12, matrix.M13)) * half.X;
        var y = Vector3.Abs(new(matrix.M21, matrix.M22, matrix.M23)) * half.Y;
        var z = Vector3.Abs(new(matrix.M31, matrix.M32, matrix.M33)) * half.Z;
        return new(Vector3.Transform(box.center, matrix), (x + y + z) * 2);
    }

    protected internal override void Enable() => visible.Add(this);

    protected internal override void Disable() => visible.Remove(this);
}

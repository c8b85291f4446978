using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>One object of a draw call that draws many: its place, and what its material adds.</summary>
struct Instance
{
    public const int ROWS = 5;

    public Vector4 row0;
    public Vector4 row1;
    public Vector4 row2;
    public Vector4 color;

    /// <summary>Height of the heap around it, texture offset, blend value.</summary>
    public Vector4 extra;

    public Instance(in Matrix4x4 m)
    {
        row0 = new(m.M11, m.M21, m.M31, m.M41);
        row1 = new(m.M12, m.M22, m.M32, m.M42);
        row2 = new(m.M13, m.M23, m.M33, m.M43);
    }
}

using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>One thing that a camera sees, as it was when it was last looked at.</summary>
record struct Seen(Renderer renderer, Material material, int version, Color outline, Matrix4x4 matrix)
{
    /// <param name="tolerance">In the world's units, at a distance of one from the object's middle.</param>
    public readonly bool LooksLike(in Seen other, float tolerance) =>
        ReferenceEquals(renderer, other.renderer) && ReferenceEquals(material, other.material) && version == other.version && outline == other.outline
        && IsNear(matrix.M11, other.matrix.M11, tolerance) && IsNear(matrix.M12, other.matrix.M12, tolerance) && IsNear(matrix.M13, other.matrix.M13, tolerance)
        && IsNear(matrix.M21, other.matrix.M21, tolerance) && IsNear(matrix.M22, other.matrix.M22, tolerance) && IsNear(matrix.M23, other.matrix.M23, tolerance)
        && IsNear(matrix.M31, other.matrix.M31, tolerance) && IsNear(matrix.M32, other.matrix.M32, tolerance) && IsNear(matrix.M33, other.matrix.M33, tolerance)
        && IsNear(matrix.M41, other.matrix.M41, tolerance) && IsNear(matrix.M42, other.matrix.M42, tolerance) && IsNear(matrix.M43, other.matrix.M43, tolerance);

    public readonly Bounds box => Renderer.Place(renderer.localBounds, matrix);

    static bool IsNear(float a, float b, float tolerance) => MathF.Abs(a - b) < tolerance;
}

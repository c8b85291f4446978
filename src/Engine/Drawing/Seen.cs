using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>One thing that a camera sees, as it was when it was last looked at.</summary>
record struct Seen(Renderer renderer, Material material, int version, Color outline, Matrix4x4 matrix)
{
    /// <summary>Less than anybody can see on a screen.</summary>
    const float SMALLEST_MOVE = 0.003f;

    public readonly bool LooksLike(in Seen other) =>
        ReferenceEquals(renderer, other.renderer) && ReferenceEquals(material, other.material) && version == other.version && outline == other.outline
        && IsNear(matrix.M11, other.matrix.M11) && IsNear(matrix.M12, other.matrix.M12) && IsNear(matrix.M13, other.matrix.M13)
        && IsNear(matrix.M21, other.matrix.M21) && IsNear(matrix.M22, other.matrix.M22) && IsNear(matrix.M23, other.matrix.M23)
        && IsNear(matrix.M31, other.matrix.M31) && IsNear(matrix.M32, other.matrix.M32) && IsNear(matrix.M33, other.matrix.M33)
        && IsNear(matrix.M41, other.matrix.M41) && IsNear(matrix.M42, other.matrix.M42) && IsNear(matrix.M43, other.matrix.M43);

    static bool IsNear(float a, float b) => MathF.Abs(a - b) < SMALLEST_MOVE;
}

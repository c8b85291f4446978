/*
 * Gives a box to the physics as eight corners; a changed center or size goes through Change, which
 * drops the cached outline.
 */
using System.Numerics;

namespace Tumblebox.Engine;

public sealed class BoxCollider : Collider
{
    Vector3 m_center;
    Vector3 m_size = Vector3.One;

    public Vector3 center
    {
        get => m_center;
        set => Change(ref m_center, value);
    }

    public Vector3 size
    {
        get => m_size;
        set => Change(ref m_size, value);
    }

    private protected override Convex MakeOutline()
    {
        Span<Vector3> corners = stackalloc Vector3[8];
        // Bits 0, 1 and 2 of i pick the side along x, y and z: 5 gives (1, -1, 1).
        for (var i = 0; i < corners.Length; i++)
            corners[i] = center + size / 2 * new Vector3((i & 1) * 2 - 1, (i & 2) - 1, (i & 4) / 2 - 1);
        return new(corners);
    }
}

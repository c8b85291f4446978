/*
 * Holds whole-number coordinates in space that pass as a Vector3 without a cast.
 */
using System.Numerics;

namespace Tumblebox.Engine;

public readonly record struct Vector3Int(int x, int y, int z)
{
    public static implicit operator Vector3(Vector3Int v) => new(v.x, v.y, v.z);
}

/*
 * Holds whole-number coordinates that pass as a Vector2 without a cast.
 */
using System.Numerics;

namespace Tumblebox.Engine;

public readonly record struct Vector2Int(int x, int y)
{
    public static implicit operator Vector2(Vector2Int v) => new(v.x, v.y);
}

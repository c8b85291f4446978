/*
 * Carries vectors and quaternions between System.Numerics and Jitter component by component, so
 * neither axes nor signs change on the way.
 */
using System.Numerics;
using Jitter2.LinearMath;

namespace Tumblebox.Engine;

static class Conversions
{
    public static JVector ToJitter(this Vector3 v) => new(v.X, v.Y, v.Z);
    public static Vector3 ToNumerics(this JVector v) => new(v.X, v.Y, v.Z);
    public static JQuaternion ToJitter(this Quaternion q) => new(q.X, q.Y, q.Z, q.W);
    public static Quaternion ToNumerics(this JQuaternion q) => new(q.X, q.Y, q.Z, q.W);
}

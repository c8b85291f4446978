using System.Numerics;
using System.Runtime.InteropServices;

namespace Tumblebox.Engine;

/// <summary>A corner of a plate; all but the first is the same at the four of them.</summary>
/// <param name="corner">On the canvas, and from the plate's middle.</param>
/// <param name="shape">Half size, radius, units a pixel.</param>
/// <param name="parts">Border, lip, gloss, shadow.</param>
/// <param name="extra">How far the fill moves the right end in; opacity.</param>
[StructLayout(LayoutKind.Sequential)]
readonly record struct PlateVertex(
    Vector4 corner, Vector4 shape, Vector4 parts, Vector2 extra,
    Color32 top, Color32 bottom, Color32 border, Color32 lip, Color32 shadow);

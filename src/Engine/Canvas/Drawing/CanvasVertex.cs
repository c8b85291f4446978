using System.Numerics;
using System.Runtime.InteropServices;

namespace Tumblebox.Engine;

/// <summary>A corner of a letter or of a picture.</summary>
/// <param name="color">Premultiplied.</param>
/// <param name="edge">Of a letter: where in the distance field its edge lies. Of a picture: how grey it is.</param>
/// <param name="sharpness">Of a letter: how steeply it fades at the edge. Of a picture: its version, so that one sees when a camera has drawn it anew.</param>
[StructLayout(LayoutKind.Sequential)]
readonly record struct CanvasVertex(Vector2 position, Vector2 texel, Color32 color, float edge, float sharpness);

using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>A picture for the canvas: part of a texture, with borders that keep their size when it is stretched.</summary>
/// <param name="part">In pixels from the lower left corner.</param>
/// <param name="border">Left, bottom, right, top, in pixels.</param>
public sealed record Sprite(Texture texture, Rect part, Vector4 border);

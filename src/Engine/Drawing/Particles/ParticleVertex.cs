using System.Numerics;

namespace Tumblebox.Engine;

/// <param name="color">Premultiplied; with an alpha of 0 its light is added.</param>
readonly record struct ParticleVertex(Vector3 place, Vector2 texel, Color32 color);

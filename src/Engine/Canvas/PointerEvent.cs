using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>What the finger does, as told to the nearest handler up the tree.</summary>
/// <param name="position">On the screen.</param>
/// <param name="delta">Moved since the last frame.</param>
/// <param name="pressPosition">Where the finger went down.</param>
public readonly record struct PointerEvent(Vector2 position, Vector2 delta, Vector2 pressPosition);

namespace Tumblebox.Workshop;

/// <summary>How much open sky every corner of a model sees: the soft dark in its folds, baked once.</summary>
sealed class Openness(Vector3[] triangles, float size)
{
    const int RAYS = 48;
    const float DARKEST = 0.4f, REACH = 0.45f, GOLDEN_ANGLE = 2.399963f;

    readonly RayTree m_tree = new(triangles);

    /// <returns>1 in the open; -1 where no ray gets out at all, deep inside another part.</returns>
    public float At(Vector3 position, Vector3 normal)
    {
        var side = Vector3.Normalize(Abs(normal.X) > 0.5f ? new(normal.Y, -normal.X, 0) : new Vector3(0, normal.Z, -normal.Y));
        var up = Vector3.Cross(normal, side);
        var (blocked, escapes) = (0f, false);
        for (var i = 0; i < RAYS; i++)
        {
            var rise = Sqrt((i + 0.5f) / RAYS);
            var (sin, cos) = SinCos(i * GOLDEN_ANGLE);
            var direction = normal * rise + (side * cos + up * sin) * Sqrt(1 - rise * rise);
            var distance = m_tree.Distance(position + normal * (0.004f * size), direction);
            escapes |= float.IsInfinity(distance);
            if (distance < REACH * size)
                blocked += 1 - Pow(distance / (REACH * size), 0.7f);
        }
        return escapes ? DARKEST + (1 - DARKEST) * (1 - blocked / RAYS) : -1;
    }
}

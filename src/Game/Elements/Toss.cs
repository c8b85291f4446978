namespace Tumblebox;

/// <summary>How boxes and spawners throw toys into the air above the heap.</summary>
static class Toss
{
    public const float GROWING_DURATION = 0.25f;

    const float RING_HEIGHT = 1.25f;
    const float RING_SPEED = 5;

    /// <summary>Up and forward, at any slope between steep and flat.</summary>
    /// <param name="yaw">Degrees from the board's forward axis.</param>
    public static Vector3 FindDirection(float yaw) =>
        Vector3.Transform(Vector3.Normalize(new(0, Rng.Range(1f, 2f), Rng.Range(0.1f, 1f))), Maths.Euler(0, yaw, 0));

    /// <summary>Out of something that bursts: evenly to all sides.</summary>
    public static void AllAround(Board board, List<Item.GenerationParams> items, Vector3 center, float radius)
    {
        for (var i = 0; i < items.Count; i++)
        {
            var item = board.AddItem(items[i], onTop: false);
            if (item == null)
                continue;
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / items.Count);
            item.transform.position = center + new Vector3(sin * radius, RING_HEIGHT, cos * radius);
            item.Launch(Vector3.Normalize(new(sin, 2, cos)) * RING_SPEED, true, GROWING_DURATION);
        }
    }
}

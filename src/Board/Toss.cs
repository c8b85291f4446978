namespace Tumblebox;

/// <summary>How boxes and spawners throw toys into the air above the heap.</summary>
static class Toss
{
    // They come out of something narrow.
    const float SMALL = 0.3f;
    const float GROWING_DURATION = 0.25f;
    const float RING_HEIGHT = 1.25f;
    const float RING_SPEED = 5;

    public static void Throw(Item item, Vector3 from, Vector3 velocity)
    {
        item.transform.position = from;
        item.transform.localScale = item.originalScale * SMALL;
        item.Launch(velocity, true, GROWING_DURATION);
    }

    /// <summary>Up and forward, at any slope between steep and flat.</summary>
    /// <param name="yaw">Degrees from the board's forward axis.</param>
    public static Vector3 FindDirection(float yaw) =>
        Vector3.Transform(Vector3.Normalize(new(0, Rng.Range(1f, 2f), Rng.Range(0.1f, 1f))), Maths.Euler(0, yaw, 0));

    /// <summary>Out of something that bursts: evenly to all sides.</summary>
    public static void AllAround(Board board, List<Item.GenerationParams> items, Vector3 center, float radius)
    {
        for (var i = 0; i < items.Count; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / items.Count);
            var item = board.AddItem(items[i], onTop: false);
            if (item != null)
                Throw(item, center + new Vector3(sin * radius, RING_HEIGHT, cos * radius), Vector3.Normalize(new(sin, 2, cos)) * RING_SPEED);
        }
    }
}

namespace Tumblebox;

/// <summary>Lets something come down on the heap.</summary>
static class Impact
{
    /// <summary>Where the board's middle is to those who look at it from the player's side.</summary>
    public const float FORWARD = 0.8f;

    /// <summary>The strip that is left free at the near and the far wall.</summary>
    public const float MARGIN = 2;

    const float SIDE_ROOM = 0.5f;

    /// <param name="effect">Its clip calls the explosion that is part of it.</param>
    /// <param name="element">Lives on when the effect is over.</param>
    public static void Drop<T>(Component element, string effect, string subExplosionEffect, Board board, Goals goals, float radius) where T : RaduisExploder
    {
        var (center, size) = board.bounds;
        var point = new Vector3(
            center.X + (Rng.value - 0.5f) * (size.X - radius + SIDE_ROOM), 0,
            center.Z + FORWARD + (Rng.value - 0.5f) * (size.Z - radius - MARGIN));
        // From either side.
        var played = VisualEffectManager.Play(effect, point, scale: new(Rng.value > 0.5f ? -1 : 1, 1, 1));
        if (played != null)
            played.GetInChildren<T>(inactive: true)!.Init(goals, subExplosionEffect, element);
    }
}

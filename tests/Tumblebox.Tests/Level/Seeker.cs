namespace Tumblebox.Tests;

/// <summary>
/// Plays a level as a person does: looks over the heap for what is asked for, takes only what a finger can reach, and clears away
/// what lies above it.
/// </summary>
/// <param name="slowness">1 for an ordinary player.</param>
sealed class Seeker(LevelGame game, float slowness)
{
    const float REACTING = 0.3f, DRAGGING = 0.6f;

    /// <summary>Seconds for each toy that is looked at.</summary>
    const float LOOKING = 0.03f;
    const float FINGER = 0.15f;

    static readonly Vector2[] SPOTS = [new(0, 0), new(0.15f, 0), new(-0.15f, 0), new(0, 0.15f), new(0, -0.15f), new(0.22f, 0.22f), new(-0.22f, -0.22f)];

    readonly int m_layers = Layers.GetMask("Item");

    Board board => game.level.board;

    /// <summary>The share of the time that is left at the end; 0 when the level is lost.</summary>
    public float Play()
    {
        game.host.RunSeconds(1);
        while (game.level.state == Level.State.GAME_ON)
        {
            var wanted = game.level.goals.waves![game.level.goals.currentWave].items.Where(goal => goal.remaining > 0).Select(goal => goal.id).ToHashSet();
            var candidates = board.items!.Where(item => IsLying(item) && wanted.Contains(item.id)).ToList();
            if (candidates.Count == 0)
            {
                // The last one is on its way.
                game.host.RunFrames(1);
                continue;
            }
            var inSight = candidates.Select(item => (item, spot: FindSpot(item))).Where(found => found.spot != null).ToList();
            game.host.RunSeconds(slowness * (REACTING + LOOKING * CountSurface() / (1 + inSight.Count)));
            if (inSight.Count > 0)
                Drag(inSight[0].spot!.Value, board.collector.transform.position);
            else
                ClearAway(candidates[0].transform.position);
        }
        game.host.RunSeconds(1);
        return game.level.state == Level.State.VICTORY ? game.level.timeRemaining / game.level.duration : 0;
    }

    static bool IsLying(Item item) => item != null && item.interactable && item.state == Item.State.IDLE;

    /// <summary>Where a finger would get hold of it and not of another.</summary>
    Vector3? FindSpot(Item item)
    {
        foreach (var spot in SPOTS)
        {
            var place = item.transform.position + new Vector3(spot.X, 0, spot.Y);
            if (Physics.Sweep(Camera.main!.RayThrough(Playfield.ToScreen(place)), FINGER, out var hit, Camera.main.farClip, m_layers) && hit.collider.GetInParents<Item>() == item)
                return place;
        }
        return null;
    }

    /// <summary>Toys that one sees.</summary>
    int CountSurface() => board.items!.Count(item => IsLying(item) && FindSpot(item) != null);

    void ClearAway(Vector3 place)
    {
        var side = place.X > board.bounds.center.X ? board.bounds.min.X : board.bounds.max.X;
        Drag(place, new(side, 0, board.bounds.max.Z));
    }

    void Drag(Vector3 from, Vector3 to) => game.host.Touch(DRAGGING * slowness, Playfield.ToScreen(from), Playfield.ToScreen(to));
}

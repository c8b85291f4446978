namespace Tumblebox.Overnight;

/// <summary>Sees in every frame that each toy has one place: it lies on something between the walls, or is on a way that soon ends there.</summary>
sealed class Witness : Component
{
    /// <summary>Seconds of play. Nothing flies for longer, and no hand, drop target or piñata keeps anything for longer.</summary>
    const float LONGEST_WAY = 5;

    /// <summary>What rests elsewhere is on no way. The board looks twice a second for what was squeezed through a wall.</summary>
    const float LONGEST_REST = 1.5f;

    /// <summary>What had its place is left alone for a while: there may be hundreds.</summary>
    const float INTERVAL = 0.5f;

    readonly Dictionary<Item, (Item.State state, double since)> m_ways = [];
    readonly Collider[] m_found = new Collider[16];

    public Level level { get; set; } = null!;

    protected internal override void LateUpdate()
    {
        // Lessons hold up what they show.
        if (level.state != Level.State.GAME_ON || Scene.Find<Tutorial>() != null)
            return;
        var (listed, there) = (level.board.items!, level.board.GetAllInChildren<Item>(inactive: true));
        Hands.Expect(listed.Count == there.Count && !there.Except(listed).Any(), $"There are {there.Count} toys, and the board lists {listed.Count}.");
        foreach (var item in listed)
        {
            if (!m_ways.TryGetValue(item, out var way) || way.state != item.state || Time.now - way.since > INTERVAL && IsPlaced(item))
                m_ways[item] = way = (item.state, Time.now);
            var longest = item.state == Item.State.IDLE && item.Get<Body>()!.isAsleep ? LONGEST_REST : LONGEST_WAY;
            Hands.Expect(Time.now - way.since < longest, $"{item.id} is {item.state} at {item.transform.position}, and has no place there.");
        }
    }

    bool IsPlaced(Item item)
    {
        if (item.state != Item.State.IDLE || !level.board.bounds.Contains(item.transform.position with { Y = 1 }))
            return false;
        var room = item.GetInChildren<Collider>()!.bounds;
        room.center -= Vector3.UnitY * 0.1f;
        return m_found.Take(Physics.OverlapBox(room, m_found)).Any(other => !other.isQueryOnly && other.GetInParents<Item>() != item);
    }
}

namespace Tumblebox.Workshop;

/// <summary>
/// Plays a level as a person does: looks over the heap for what is asked for, takes only what a finger can reach, clears away what
/// lies above it, and opens what it may be in.
/// </summary>
sealed class Player(HeadlessHost host, Level level, Speed speed)
{
    const float REACTING = 0.3f, DRAGGING = 0.6f;

    /// <summary>Seconds for each toy that is looked at.</summary>
    const float LOOKING = 0.03f;

    /// <summary>What lies closer together is taken in at once.</summary>
    const float GLANCE = 0.4f;

    // Physics is what a trial costs. The hand is quicker than it says, and the heap is watched only until it lies still, or a little longer where
    // something happens by itself; the clock is charged for the rest.
    const float HAND = 0.1f, SETTLING = 0.16f, WATCHING = 0.5f;

    /// <summary>The game looks so far around what is touched.</summary>
    const float FINGER = 0.15f;

    /// <summary>Bats wait for keys and keys for bats: nobody thinks further than that.</summary>
    const int STEPS_AHEAD = 4;

    /// <summary>What players take as soon as they see it.</summary>
    static readonly Item.Type[] PRESENTS =
    [
        Item.Type.CLOCK, Item.Type.LIGHTNING_BOLT, Item.Type.METEOR, Item.Type.LASER, Item.Type.COMET_SHOWER, Item.Type.DETONATOR, Item.Type.ENLARGER,
        Item.Type.SHRINKER,
    ];

    /// <summary>What they get rid of in between, as long as there is little of it.</summary>
    static readonly Item.Type[] NUISANCES = [Item.Type.DUPLICATOR, Item.Type.GARBAGE_BIN, Item.Type.COLOR_BOMB];

    const int MOST_NUISANCES = 6;

    static readonly Vector2[] SPOTS = [new(0, 0), new(0.15f, 0), new(-0.15f, 0), new(0, 0.15f), new(0, -0.15f), new(0.22f, 0.22f), new(-0.22f, -0.22f)];

    readonly float m_slowness = speed switch { Speed.QUICK => 0.65f, Speed.ORDINARY => 1, _ => 1.6f };
    readonly int m_layers = Layers.GetMask("Item", "Cannon");
    readonly Cannons m_cannons = level.GetInChildren<Cannons>(inactive: true)!;

    Board board => level.board;
    Vector3 dropTarget => board.collector.transform.position;

    /// <summary>Until the level is over, or so many seconds have passed.</summary>
    public void Play(float mostSeconds)
    {
        host.RunSeconds(1);
        var hasTidied = false;
        for (var end = Time.now + mostSeconds; level.state == Level.State.GAME_ON && Time.now < end;)
        {
            var leads = FindLeads(Heap.FindCurrentlyWanted(level.goals), STEPS_AHEAD);
            var nuisances = board.FindItems(IsNuisance);
            var extras = board.FindItems(IsPresent).Concat(hasTidied || nuisances.Count > MOST_NUISANCES ? [] : nuisances).Select(item => (item, target: dropTarget));
            if (leads.Count == 0)
            {
                // The last one is on its way.
                host.RunFrames(1);
                continue;
            }
            var inSight = extras.Concat(leads).Select(lead => (lead.item, spot: FindSpot(lead.item), lead.target)).Where(lead => lead.spot != null).ToList();
            Look(m_slowness * (REACTING + LOOKING * CountSurface() / (1 + inSight.Count)));
            hasTidied = inSight.Count > 0 && IsNuisance(inSight[0].item);
            if (inSight.Count > 0)
                Drag(inSight[0].spot!.Value, inSight[0].target);
            else if (!ClearAway(leads[0].item.transform.position))
                level.Shuffle(0);
        }
    }

    void Look(float seconds)
    {
        var isBusy = m_cannons.count > 0 || board.FindItems(item => item.Get<IPauseable>().Exists()).Count > 0;
        var watched = Min(seconds, isBusy ? WATCHING : SETTLING);
        host.RunSeconds(watched);
        level.timeRemaining -= seconds - watched;
    }

    static bool IsLying(Item item) => item.interactable && item.state == Item.State.IDLE;

    static bool IsPresent(Item item) => IsLying(item) && (PRESENTS.Contains(item.type) || item.modifier != Item.Modifier.NONE);

    static bool IsNuisance(Item item) => IsLying(item) && NUISANCES.Contains(item.type);

    /// <summary>What to bring where, so that in the end one of these reaches the drop target.</summary>
    List<(Item item, Vector3 target)> FindLeads(List<string> wanted, int stepsAhead)
    {
        if (stepsAhead == 0)
            return [];
        var leads = board.FindItems(item => Heap.IsLooseGoal(item, wanted) || IsLying(item) && item.type is Item.Type.BAT or Item.Type.KEY && wanted.Contains(item.id));
        if (leads.Count == 0)
            leads = board.FindItems(item => IsLying(item) && item.type != Item.Type.PINATA && item.Holds(wanted));
        if (leads.Count > 0)
            return [.. leads.Select(item => (item, dropTarget))];
        var pinata = board.FindItems(item => IsLying(item) && item.type == Item.Type.PINATA && item.Holds(wanted)).FirstOrDefault();
        if (pinata != null)
            return Redirect(FindLeads([Pinata.BAT_ITEM_ID], stepsAhead - 1), Item.Type.BAT, pinata.transform.position);
        return board.FindMissingKeys(wanted) is { Count: > 0 } keys
            ? Redirect(FindLeads(keys, stepsAhead - 1), Item.Type.KEY, board.treasureChest!.bounds.center) : [];
    }

    static List<(Item item, Vector3 target)> Redirect(List<(Item item, Vector3 target)> leads, Item.Type tool, Vector3 target) =>
        [.. leads.Select(lead => lead.item.type == tool ? lead with { target = target } : lead)];

    /// <summary>Where a finger would get hold of it and not of another.</summary>
    Vector3? FindSpot(Item item)
    {
        foreach (var spot in SPOTS)
        {
            var place = item.transform.position + new Vector3(spot.X, 0, spot.Y);
            if (Touch(place) == item)
                return place;
        }
        return null;
    }

    /// <summary>What the game gives to a finger: also what has a hole where it points.</summary>
    Item? Touch(Vector3 place)
    {
        var found = FindAt(place, 0);
        return found != null ? found : FindAt(place, FINGER);
    }

    Item? FindAt(Vector3 place, float radius) =>
        Physics.Sweep(Camera.main!.RayThrough(ToScreen(place)), radius, out var hit, Camera.main.farClip, m_layers) ? hit.collider.GetInParents<Item>() : null;

    /// <summary>Toys that one sees at a glance.</summary>
    int CountSurface()
    {
        var (min, max) = (board.bounds.min, board.bounds.max);
        var seen = new HashSet<Item>();
        for (var x = min.X; x < max.X; x += GLANCE)
        {
            for (var z = min.Z; z < max.Z; z += GLANCE)
            {
                var item = FindAt(new(x, 0, z), 0);
                if (item != null)
                    seen.Add(item);
            }
        }
        return seen.Count;
    }

    /// <returns>False when there is nothing to get hold of, as below a cannon.</returns>
    bool ClearAway(Vector3 place)
    {
        if (Touch(place) == null)
            return false;
        var side = place.X > board.bounds.center.X ? board.bounds.min.X : board.bounds.max.X;
        Drag(place, new(side, 0, board.bounds.max.Z));
        return true;
    }

    void Drag(Vector3 from, Vector3 to)
    {
        host.Touch(HAND, ToScreen(from), ToScreen(to));
        level.timeRemaining -= DRAGGING * m_slowness - HAND;
    }

    static Vector2 ToScreen(Vector3 position)
    {
        var point = Camera.main!.ToScreen(position);
        return new(point.X, point.Y);
    }
}

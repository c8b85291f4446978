namespace Tumblebox.Overnight;

/// <summary>Bring toys to their likes on the shelves, or anywhere.</summary>
sealed class ShelvesHands : Hands
{
    /// <summary>From here on the shelves come up again and again, with another of their levels.</summary>
    const int FIRST_LEVEL = 55;
    const int INTERVAL = 20;

    readonly ShelvesLevel m_level;

    public ShelvesHands(HeadlessHost host, Random random) : base("shelves", host, random)
    {
        Profile.progress.level = FIRST_LEVEL + INTERVAL * random.Next(30);
        if (random.Next(2) == 0)
            Profile.miniGames.tutorialsCompleted.Add(ShelvesLevel.GAME_ID);
        MiniGamesManager.RefreshCurrentMiniGame();
        ScreenManager.SetScreen("shelvesGame");
        m_level = Scene.Find<ShelvesLevel>(inactive: true)!;
    }

    public override object state => m_level.state;
    public override float timeRemaining => m_level.timeRemaining;

    IEnumerable<ShelvesShelfSlot> slots => m_level.board.shelves.SelectMany(static shelf => shelf.slots);

    public override bool TakeSomething()
    {
        var toys = m_level.board.itemsOnShelfs;
        if (m_level.state != ShelvesLevel.State.GAME_ON || toys.Count == 0)
            return false;
        var toy = toys[m_random.Next(toys.Count)];
        var place = slots.Where(slot => slot.empty && slot.ownedShelf != toy.ownedSlot!.ownedShelf).MaxBy(slot => CountLikes(slot.ownedShelf));
        if (place == null || m_random.Next(4) == 0)
            place = slots.ElementAt(m_random.Next(slots.Count()));
        var (from, to) = (GetPoint(toy.ownedSlot!), GetPoint(place));
        if (m_random.Next(2) == 0)
        {
            m_host.Touch(m_random.NextDouble() / 2, from, to);
        }
        else
        {
            m_host.Tap(from);
            m_host.Tap(to);
        }
        return true;

        // A stranger is in the way.
        int CountLikes(ShelvesShelf shelf) => shelf.GetAllItems().Sum(other => other.indexInSet == toy.indexInSet ? 2 : -1);
    }

    public override void Check()
    {
        if (m_level.state != ShelvesLevel.State.GAME_ON)
            return;
        var shelves = m_level.board.shelves.ToArray();
        var isTaught = Scene.Find<ShelvesTutorialGameplay>() != null;
        ExpectRelease(isTaught ? [] : Array.FindAll(shelves, static shelf => !shelf.IsClickable || shelf.slots.Any(static slot => !slot.interactable)));
        if (shelves.Any(static shelf => shelf.slots.Any(static slot => slot.animating)))
            return;
        var waiting = m_level.board.orderedItemsToGenerate.Select(static toy => toy.itemIndexInSet);
        var toys = shelves.SelectMany(static shelf => shelf.GetAllItems()).Select(static toy => toy.indexInSet).Concat(waiting).ToLookup(static kind => kind);
        foreach (var goal in m_level.goals.goalTypes.GroupBy(static goal => goal.indexInSet))
        {
            var missing = goal.Sum(static goal => goal.remaining) * 3;
            Expect(toys[goal.Key].Count() == missing, $"{missing} toys of kind {goal.Key} are missing, and {toys[goal.Key].Count()} are there.");
        }
    }

    protected override void CheckReport(Dictionary<string, object?> report) =>
        Expect(m_level.goals.IsComplete() == (report["levelResult"] is "victory"), $"{m_level.goals.remaining} matches are missing, and the report says {report["levelResult"]}.");

    static Vector2 GetPoint(ShelvesShelfSlot slot) => new(slot.transform.position.X, slot.transform.position.Y);
}

/*
 * Plays levels in which toys are dragged to a drop target, and checks that they can still be won
 * and are counted alike everywhere. Begin and BeginHoliday prepare the profile, open the game
 * screen and only then construct the hands, which look for the level at once. From then on the
 * game's events keep a separate count of what was collected. TakeSomething makes one move; Check
 * and CheckReport compare that count with the goals, the cards and the analytics report.
 */
namespace Tumblebox.Overnight;

/// <summary>Follow a lesson's hand, or bring toys to the drop target: mostly those that are asked for, or what leads to them.</summary>
sealed class HeapHands : Hands
{
    static readonly Vector2 SCREEN = new(1080, 1920);

    /// <summary>From the middle of a toy outwards, as shares of its size: hooks and rings have none.</summary>
    static readonly Vector3[] HOLDS = [.. from x in Enumerable.Range(-2, 5) from z in Enumerable.Range(-2, 5) orderby x * x + z * z select new Vector3(x, 0, z) / 5];

    /// <summary>What the reports call that which was found for an event.</summary>
    static readonly (Item.Type type, string key)[] EVENTS =
    [
        (Item.Type.COIN, "levelCoinsCollected"), (Item.Type.WEEKLY, "levelSeasonalItemsCollectedBase"), (Item.Type.PEARL, "pearlItemCollected"),
        (Item.Type.DECORATION_ITEM, "decorationCollected"), (Item.Type.HOLIDAY_CHALLENGE_ITEMS, "holidayItemCollected"),
    ];

    /// <summary>
    /// Field initializers run before the base constructor, so the game screen must be set before an
    /// instance is made.
    /// </summary>
    readonly Level m_level = Scene.Find<Level>(inactive: true)!;

    /// <summary>What has gone into the drop target in this attempt, by id.</summary>
    readonly Dictionary<string, int> m_collected = [];

    HeapHands(string kind, HeadlessHost host, Random random) : base(kind, host, random)
    {
        new SceneObject("Witness").Add<Witness>().level = m_level;
        // Another attempt counts from zero, as its goals do.
        Level.OnStarted += _ => m_collected.Clear();
        Item.OnCollected += item =>
        {
            if (!item.isBox && item.modifier == Item.Modifier.NONE)
                m_collected[item.id] = m_collected.GetValueOrDefault(item.id) + 1;
        };
    }

    public override object state => m_level.state;
    public override float timeRemaining => m_level.timeRemaining;

    Board board => m_level.board;
    /// <summary>
    /// Those of all waves, not just the current one; none while there are no waves.
    /// </summary>
    IEnumerable<GoalItem> goals => (m_level.goals.waves ?? []).SelectMany(static wave => wave.items);

    /// <summary>Nothing is on its way into the drop target, and no warm-up collects a kind of toy that is asked for, too.</summary>
    bool isSettled => !board.collector.animating && goals.All(goal => goal.id != m_level.stats.warmUpItem);

    public static HeapHands Begin(HeadlessHost host, Random random)
    {
        var lessons = TutorialManager.properties.Where(static lesson => lesson.type == Tutorial.Type.IN_GAME).ToArray();
        Profile.progress.level = random.Next(2) == 0 ? lessons[random.Next(lessons.Length)].level : random.Next(LevelManager.count);
        // Asked again, because the level drawn from all of them may happen to have a lesson. Small
        // levels replace two in three of those without one.
        var hasLesson = Array.Exists(lessons, static lesson => lesson.level == Profile.progress.level);
        var isSmall = !hasLesson && random.Next(3) > 0;
        // Progress counts from 0 and the remote levels from 1: progress 4 is replaced under "5".
        // This has to come before the screen is set.
        if (isSmall)
            LevelManager.LoadRemote($$"""{"{{Profile.progress.level + 1}}": {{SmallLevel.Make(random).Serialize()}}}""");
        // Other levels' lessons count as completed, which leaves this level's own to run.
        Profile.tutorials.completed.UnionWith(lessons.Where(static lesson => lesson.level != Profile.progress.level).Select(static lesson => lesson.id));
        foreach (var boost in new[] { Profile.player.extraTime, Profile.player.superLightning })
            (boost.count, boost.selected) = (3, random.Next(3) == 0);
        // What home begins, and makes ready before each level.
        CoinChallengeManager.TryStartNew(ignoreFirstTry: true);
        WeeklyChallengeManager.TryStartNewEvent();
        WeeklyChallengeManager.Reset();
        ScreenManager.SetScreen("game");
        return new(hasLesson ? "level with a lesson" : isSmall ? "small level" : "level without a lesson", host, random);
    }

    public static HeapHands BeginHoliday(HeadlessHost host, Random random)
    {
        var holiday = Profile.holidayChallenge;
        // Next excludes its upper end, so adding 1 gives 1 up to and including the maximum.
        holiday.currentStepNum = random.Next(HolidayChallengeManager.MAX_STEPS) + 1;
        holiday.selectedChallengeDifficulty = random.Next(HolidayChallengeManager.DIFFICULTIES_AMOUNT) + 1;
        HolidayChallengeManager.isInChallengeLevel = holiday.didConsumeLevelOption = true;
        ScreenManager.SetScreen("game");
        return new("holiday's level", host, random);
    }

    public override bool TakeSomething()
    {
        // From 0 to 1, and squared to favour quick drags: a draw of 0.5 becomes 0.25.
        var seconds = Math.Pow(m_random.NextDouble(), 2);
        var hand = Scene.Find<TweenPosition>();
        if (hand != null && m_random.Next(3) > 0)
        {
            var (from, to) = (new Vector2(hand.from.X, hand.from.Y), new Vector2(hand.to.X, hand.to.Y));
            m_host.Touch(seconds * 2, from, to, to, to);
            return true;
        }
        var items = board.FindItems(static item => item.interactable);
        // Boosters are tempting, too.
        if (m_level.state != Level.State.GAME_ON || items.Count == 0 || m_random.Next(15) == 0)
            return false;
        var useful = FindUseful();
        var item = useful.Count > 0 && m_random.Next(4) > 0 ? useful[m_random.Next(useful.Count)] : items[m_random.Next(items.Count)];
        // One drag in eight ends just anywhere on the screen.
        var target = m_random.Next(8) == 0 ? new Vector2(m_random.NextSingle(), m_random.NextSingle()) * SCREEN : ToScreen(FindTarget(item));
        // Without a free hold the finger still goes for the middle, and meets whatever lies there.
        m_host.Touch(seconds, FindHold(item) ?? ToScreen(item.transform.position), target);
        return true;
    }

    public override void Check()
    {
        if (m_level.state != Level.State.GAME_ON)
            return;
        // A wanted toy may be loose, inside another item or in the treasure chest, but it has to
        // be somewhere.
        foreach (var id in Heap.FindWanted(m_level.goals))
            Expect(IsThere(id), $"{id} is asked for, and there is none left.");
        // What lies below a cannon comes out with its next shot, for which a full board has no room.
        var isFree = Scene.Find<Tutorial>() == null && !board.full;
        // An empty list makes ExpectRelease forget what was held, so the 20 seconds begin anew
        // after a lesson or a full board.
        ExpectRelease(isFree ? [.. FindHeld(Heap.FindCurrentlyWanted(m_level.goals))] : []);
        if (!isSettled)
            return;
        // Several waves can ask for the same toy, while the collected count knows no waves. With
        // 10 of 10 found in one and 3 of 8 in the next, 13 must have been collected.
        foreach (var kind in goals.GroupBy(static goal => goal.id))
        {
            var found = kind.Sum(static goal => goal.total - goal.remaining);
            Expect(m_collected.GetValueOrDefault(kind.Key) == found, $"{m_collected.GetValueOrDefault(kind.Key)} of {kind.Key} were collected, and {found} counted.");
        }
        // Cards and goals are paired by their order. Inactive cards are included, or one hidden
        // card would shift all those after it.
        foreach (var (card, goal) in Scene.FindAll<GoalItemVisual>(inactive: true).Zip(m_level.goals.waves![m_level.goals.currentWave].items))
        {
            var number = card.GetInChildren<Label>();
            // A card that is hidden, moving or fading may still show an older number.
            if (number != null && card.isActiveAndEnabled && !card.animating && card.Get<CanvasGroup>()!.alpha == 1)
                Expect(number.text == $"{goal.remaining}", $"{goal.remaining} of {goal.id} are missing, and the card says {number.text}.");
        }
    }

    protected override void CheckReport(Dictionary<string, object?> report)
    {
        if (!isSettled)
            return;
        var asked = goals.Select(static goal => goal.id).ToHashSet();
        // With a goal size of 30 and 12 left, 18 toys of the kinds asked for must have been
        // collected.
        ExpectReport("goals", asked.Contains, (int)report["levelGoalSize"]! - (int)report["levelGoalsLeft"]!);
        foreach (var (type, key) in EVENTS)
        {
            if (report.TryGetValue(key, out var reported))
                ExpectReport(key, id => ItemManager.GetItemType(id) == type, (int)reported!);
        }
    }

    void ExpectReport(string what, Func<string, bool> isMeant, int reported)
    {
        var found = m_collected.Where(kind => isMeant(kind.Key)).Sum(static kind => kind.Value);
        Expect(found == reported, $"{found} were collected, and {reported} are reported as {what}.");
    }

    bool IsThere(string id) => board.FindItems(item => item.id == id || item.Holds([id])).Count > 0 || board.treasureChest!.Contains(id);

    /// <summary>Toys that can't be taken, and boxes for which there is no key or bat.</summary>
    IEnumerable<Component> FindHeld(List<string> wanted)
    {
        // A toy counts as held when it isn't interactable, or when no ray through its holds gets
        // to it.
        foreach (var item in board.FindItems(item => item.type == Item.Type.NORMAL && wanted.Contains(item.id) && (!item.interactable || FindHold(item) == null)))
            yield return item;
        // A bat that is still inside something counts as there, so the pinata isn't held.
        foreach (var pinata in board.FindHolders(wanted).Where(item => item.type == Item.Type.PINATA && !IsThere(Pinata.BAT_ITEM_ID)))
            yield return pinata;
        if (board.FindMissingKeys(wanted).Exists(key => !IsThere(key)))
            yield return board.treasureChest!;
    }

    /// <summary>Where the finger gets hold of it, or of a toy that lies over its middle: some are hollow there. Null when something else is in the way.</summary>
    static Vector2? FindHold(Item item)
    {
        // The middle comes first in HOLDS. isMiddle outlasts rays that hit nothing, so for a
        // hollow toy the first ray that hits anything decides whether another toy may be taken
        // instead.
        var ((center, size), isMiddle) = (item.bounds, true);
        foreach (var place in HOLDS)
        {
            // Shares run from -0.4 to 0.4, so the points stay within the bounds: for a width of 2
            // they reach 0.8 to either side.
            var point = ToScreen(center + place * size);
            if (!Physics.Sweep(Camera.main!.RayThrough(point), 0, out var hit, layers: Layers.GetMask("Item", "Rising", "Flying", "Cannon")))
                continue;
            // The collider may sit on a child of the item.
            var found = hit.collider.GetInParents<Item>();
            if (found == item || isMiddle && found != null && found.interactable)
                return point;
            isMiddle = false;
        }
        return null;
    }

    List<Item> FindUseful()
    {
        var wanted = Heap.FindCurrentlyWanted(m_level.goals);
        List<Item> useful = [.. board.FindItems(item => Heap.IsLooseGoal(item, wanted)), .. board.FindHolders(wanted), .. board.FindKeysTo(wanted)];
        // Bats help only while a pinata holds something wanted.
        return board.HasPinataWith(wanted) ? [.. useful, .. board.FindBats()] : useful;
    }

    Vector3 FindTarget(Item item)
    {
        // The first pinata found, whatever it holds. With none left, a bat goes to the drop target
        // like any other toy.
        var pinata = item.type == Item.Type.BAT ? board.FindItems(static item => item.type == Item.Type.PINATA).FirstOrDefault() : null;
        return pinata != null ? pinata.transform.position : item.type == Item.Type.KEY ? board.treasureChest!.bounds.center : board.collector.transform.position;
    }

    static Vector2 ToScreen(Vector3 position)
    {
        var point = Camera.main!.ToScreen(position);
        return new(point.X, point.Y);
    }
}

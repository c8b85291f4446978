/*
 * Defines the special elements and how each one is written into a level. Composer.Compose sorts
 * the chosen elements by lesson and calls their add functions one after the other on the same
 * Draft, with a growth that is 0 in the lesson and 1 from a hundred levels later. An add function
 * moves goals into containers through Draft.PutAway, writes plan text to the draft's extras or
 * cannons, or does both, so a later one finds fewer goals lying free. Chance comes from the
 * composer's one seeded generator, and an additional draw here can therefore change levels
 * composed afterwards.
 */
namespace Tumblebox.Workshop;

/// <summary>All special elements, in the order in which players meet them, and what a composed level does with each.</summary>
static class Elements
{
    /// <summary>
    /// The middle part of the bomb ids: AddBombs sets one between "bomb" and a fuse, as in
    /// bombBlueLong, so the spelling and the capitals count.
    /// </summary>
    static readonly string[] BOMBS = ["Blue", "Green", "Orange", "Pink", "Purple", "Yellow"];

    /// <summary>
    /// Element.IsIn looks for the name in the text of goals and extras, so what add writes must
    /// contain it; only cannons are told by their own property. Were the name not found,
    /// Composer.Remember would not move the due level on, and the element would push itself forward
    /// level after level. Lessons must differ, because Compose takes the first element that has the
    /// number. An extra counts wherever it came from: the clock in a large chest puts off the next
    /// turn of the clock too.
    /// </summary>
    public static IReadOnlyList<Element> all { get; } =
    [
        new("lightningBolt", 11, (draft, growth, _) => draft.extras.Add(Several("lightningBolt", 2, 3, growth))),
        new("clock", 19, (draft, growth, _) => draft.extras.Add(Several("clock", 2, 3, growth))),
        new("crate", 29, (draft, growth, composer) => PutAway(draft, composer, Item.Container.CRATE, 3, growth)) { hasCard = true },
        new("mysteryBox", 33, AddMysteryBoxes) { hasCard = true, needsWholeBoard = true },
        new("cage", 37, (draft, growth, composer) => PutAway(draft, composer, Item.Container.CAGE, 3, growth)) { hasCard = true },
        new("fanCharger", 43, (draft, growth, _) => draft.extras.Add(Several("fanCharger", 2, 2, growth))),
        new("smallChest", 47, AddSmallChest) { hasCard = true, needsWholeBoard = true, place = "chest" },
        new("bomb", 51, AddBombs) { hasCard = true },
        new("pinata", 57, AddPinatas) { hasCard = true, needsWholeBoard = true },
        new("enlarger", 61, (draft, growth, _) => draft.extras.Add(Several("enlarger", 2, 3, growth))),
        new("shrinker", 67, (draft, growth, _) => draft.extras.Add(Several("shrinker", 2, 3, growth))),
        new("duplicator", 71, (draft, growth, _) => draft.extras.Add(Several("duplicator", 1, 2, growth))) { hasCard = true },
        new("meteor", 73, (draft, growth, _) => draft.extras.Add(Several("meteor", 2, 3, growth))) { place = "sky" },
        new("as spammer", 77, (draft, growth, composer) => draft.extras.Add($"{Several(composer.PickExtra(), 1, 2, growth)} as spammer")) { hasCard = true },
        new("largeChest", 81, AddLargeChest) { hasCard = true, needsWholeBoard = true, place = "chest" },
        new("as eliminator", 83, AddEliminator),
        new("dynamite", 87, (draft, growth, _) => draft.extras.AddRange([Several("dynamite", 3, 6, growth), "detonator"])) { hasCard = true },
        new("garbageBin", 89, (draft, growth, _) => draft.extras.Add(Several("garbageBin", 1, 3, growth))) { hasCard = true },
        new("laser", 91, (draft, growth, _) => draft.extras.Add(Several("laser", 1, 2, growth))),
        new("cannons", 93, AddCannons),
        new("cometShower", 97, (draft, growth, _) => draft.extras.Add(Several("cometShower", 1, 2, growth))) { place = "sky" },
    ];

    /// <summary>
    /// Cannons have a property of their own in the draft and not an entry among the extras, which
    /// is why Element.IsIn asks for them separately.
    /// </summary>
    static void AddCannons(Draft draft, float growth, Composer composer)
    {
        // Next leaves out its upper bound, so the lesson has exactly one cannon. At a growth of
        // 0.5 the cast makes 1 of 1.5, which gives one or two; at full growth there are one to
        // four.
        var count = 1 + composer.random.Next(1 + (int)(3 * growth));
        draft.cannons = $"{count} {(composer.random.Next(3) == 0 ? "boardOrGoals" : "board")}";
    }

    /// <summary>
    /// Goes in a straight line from first to later and rounds, so dynamite with 3 and 6 gives 4 at
    /// a growth of 0.4 (4.2 rounded). The result is the entry as text, to which a caller can still
    /// add something like " as spammer".
    /// </summary>
    static string Several(string id, int first, int later, float growth) => $"{new PlanEntry(id, (int)Round(first + (later - first) * growth))}";

    /// <summary>One thing a box; fewer where the floor shall be seen.</summary>
    static void PutAway(Draft draft, Composer composer, Item.Container container, int each, float growth)
    {
        // Two things in the lesson, up to six at full growth on a full board. With a growth of 0.5
        // and a room of 0.5 it is 2 + 1 = 3.
        for (var left = 2 + (int)Round(4 * growth * draft.room); left > 0;)
        {
            // Each round picks a goal anew, so the things can come from several goals. Capping at
            // what is left keeps the total exact: of 5, a first round may take 3 and the next one
            // 2 at most.
            var taken = draft.PutAway(container, Math.Min(each, left), composer.random);
            // Without this the loop would never end once no goal can be split or moved any more,
            // for nothing would be taken from what is left.
            if (taken == 0)
                return;
            left -= taken;
        }
    }

    /// <summary>Each of them is a present as well.</summary>
    static void AddMysteryBoxes(Draft draft, float growth, Composer composer)
    {
        // The random part is below 1, so the lesson has one or two boxes and full growth two or
        // three.
        var boxes = 1 + (int)Round(growth + composer.random.NextSingle());
        for (var i = 0; i < boxes; i++)
        {
            // The container counts from MYSTERY_BOX_1 and the name in the text from 1, so both
            // must run in step. A present is added only where a goal went in. A failed try leaves
            // the goals as they were, so the boxes after it fail as well and the numbers have no
            // gaps.
            if (draft.PutAway(Item.Container.MYSTERY_BOX_1 + i, 3, composer.random) > 0)
                draft.extras.Add($"{(composer.random.Next(2) == 0 ? "clock" : "lightningBolt")} in mysteryBox{i + 1}");
        }
    }

    static void AddPinatas(Draft draft, float growth, Composer composer)
    {
        // One or two. The product has to exceed 0.5 for the second, so it cannot come before
        // growth is past 0.5, which is more than fifty levels after the lesson.
        var pinatas = 1 + (int)Round(growth * composer.random.NextSingle());
        for (var i = 0; i < pinatas; i++)
        {
            // The result doesn't matter here, unlike with mystery boxes: the next line puts two
            // toys in anyway, so no pinata is empty even if no goal could be moved.
            draft.PutAway(Item.Container.PINATA_1 + i, 3, composer.random);
            // PickExtra leaves out whatever is asked for in any wave, also goals already put away,
            // so these toys never add to a goal.
            draft.extras.Add($"{composer.PickExtra()} 2 in pinata{i + 1}");
        }
        // Stands after the loop because the number is the same for one pinata and for two.
        draft.extras.Add("pinataBat 2");
    }

    static void AddSmallChest(Draft draft, float growth, Composer composer)
    {
        // Takes from a single goal, four at most, and fewer if that goal has fewer.
        draft.PutAway(Item.Container.SMALL_CHEST, 4, composer.random);
        // The key may only lie in a crate if the level has one, which Has tells by the goals. This
        // relies on crates being added before, as they are because their lesson is earlier. If no
        // goal went into a crate, the key lies free.
        draft.extras.AddRange([$"{composer.PickExtra()} 2 in smallChest", draft.Has(Item.Container.CRATE) ? "chestKeyS in crate" : "chestKeyS"]);
    }

    static void AddLargeChest(Draft draft, float growth, Composer composer)
    {
        draft.PutAway(Item.Container.LARGE_CHEST, 4, composer.random);
        // A second helping, so that up to eight things are inside. It may hit another goal or the
        // rest of the same one, and then PutAway joins both: of 6, first 4 and then 2 make one
        // entry of 6 again.
        draft.PutAway(Item.Container.LARGE_CHEST, 4, composer.random);
        draft.extras.AddRange(["clock in largeChest", "chestKeyL1", "chestKeyL2", "chestKeyL3"]);
    }

    static void AddBombs(Draft draft, float growth, Composer composer)
    {
        // Growth counts from level 51, so fuses are long up to level 70, medium from 71 to 110 and
        // short from 111 on.
        var fuse = growth < 0.2f ? "Long" : growth < 0.6f ? "Medium" : "Short";
        // Shuffle works in place, so it gets a copy and the shared list keeps its order.
        var colors = BOMBS.ToArray();
        composer.random.Shuffle(colors);
        // Taking from the front of the shuffled colours means that none comes twice. There are two
        // at first, three from a growth of 0.5 and four at full growth.
        draft.extras.AddRange(colors.Take(2 + (int)(2 * growth)).Select(color => $"bomb{color}{fuse}"));
        // Comes on top of the coloured ones from level 102 on, and keeps its medium fuse even when
        // theirs are short.
        if (growth > 0.5f)
            draft.extras.Add("bombMultiMedium");
    }

    /// <summary>One of many glows: with it all of them go.</summary>
    static void AddEliminator(Draft draft, float growth, Composer composer)
    {
        // Picked once and used for both entries, since the eliminator has to be of the same kind
        // as the many. It is a toy nobody asks for, so no goal is of that kind.
        var id = composer.PickExtra();
        // From 8 in the lesson to 16 at full growth, with 12 halfway; the eliminator is an entry
        // of its own besides.
        draft.extras.AddRange([$"{id} {8 + (int)(8 * growth)}", $"{id} as eliminator"]);
    }
}

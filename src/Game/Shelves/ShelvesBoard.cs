/*
 * Keeps a grid of shelves and two lists, the toys still waiting and the toys standing on shelves,
 * and moves toys from the first to the second. Load builds the grid, Generate lists the toys the
 * goals call for, and PlaceItems puts the first of them out. From then on shelf events drive it: a
 * finished match takes its toys off the list and makes the shelf disappear, and once that is gone
 * the column closes up and a new shelf is filled from the waiting toys. Deserialize fills shelves
 * that already stand, so Load has to come before it.
 */
namespace Tumblebox;

/// <summary>
/// The cupboard with its columns of shelves. Where one vanishes, those above it fall down and a new one drops in on top, with toys that were still waiting.
/// Toys wait in a fixed order, so that there are always three alike to be found.
/// </summary>
public sealed partial class ShelvesBoard : Component
{
    public const int COLUMNS = 3;
    public const int ROWS = 6;
    /// <summary>
    /// A limit on blind tries among the 6 * 3 * 3 = 54 slots, so that a crowded board can't keep
    /// the search going forever.
    /// </summary>
    const int MOST_DRAWS = 29;

    /// <summary>Of the arrival, from one shelf to the next.</summary>
    const float ARRIVAL_DELAY = 0.12f;

    [Part] Transform m_shelvesContainer = null!;
    [Part] Transform m_selectedItemLocator = null!;
    /// <summary>
    /// By row and column, row 0 being the lowest. Empty until Load, so whatever looks up a place
    /// directly needs Load first.
    /// </summary>
    ShelvesShelf?[,] m_shelves = new ShelvesShelf?[ROWS, COLUMNS];
    /// <summary>
    /// The order matters: taking from the front brings out the toys that complete a kind soonest.
    /// </summary>
    List<ShelvesItem.GenerationParams> m_orderedItemsToGenerate = [];
    List<ShelvesItem> m_itemsOnShelfs = [];

    public float width => COLUMNS * ShelvesShelf.WIDTH;
    public float height => ROWS * ShelvesShelf.HEIGHT;

    /// <summary>Above all shelves: where the toy in the player's hand belongs.</summary>
    public Transform selectedItemLocator => m_selectedItemLocator;

    /// <summary>From the lowest row to the highest.</summary>
    public IEnumerable<ShelvesShelf> shelves => m_shelves.Cast<ShelvesShelf?>().Where(static shelf => shelf != null)!;

    /// <summary>
    /// Generate and Deserialize put new lists in place of both, so a reference kept from before
    /// them no longer follows the board.
    /// </summary>
    public IReadOnlyList<ShelvesItem> itemsOnShelfs => m_itemsOnShelfs;
    public IReadOnlyList<ShelvesItem.GenerationParams> orderedItemsToGenerate => m_orderedItemsToGenerate;

    public void Init() => m_shelves = new ShelvesShelf?[ROWS, COLUMNS];

    public void Load(ShelvesLevelProperties props, ShelvesGoals goals, Rect gameAreaScreenSpace, bool hasTutorial)
    {
        // Also those that were just bursting.
        foreach (var old in m_shelvesContainer.children)
            old.Destroy();
        for (var row = 0; row < ROWS; row++)
        {
            for (var column = 0; column < COLUMNS; column++)
            {
                var shelf = m_shelves[row, column] = ShelvesShelf.Create(m_shelvesContainer, row, column, this);
                shelf.anchoredPosition = GetShelfPosition(row, column);
                // The delay grows along the diagonal: the shelf at row 0, column 0 starts at once,
                // the one at row 5, column 2 after 0.12 * 7 = 0.84 seconds.
                shelf.Arrive(ARRIVAL_DELAY * (row + column));
            }
        }
        // Only now, because placing a toy looks up its shelf in the grid.
        Generate(props, goals, hasTutorial);
    }

    /// <summary>From the middle of the board.</summary>
    public static Vector2 GetShelfPosition(int row, int column) =>
        new((column - (COLUMNS - 1) / 2f) * ShelvesShelf.WIDTH, (row - (ROWS - 1) / 2f) * ShelvesShelf.HEIGHT);

    /// <summary>Two of each kind wait, all others come first.</summary>
    public void Generate(ShelvesLevelProperties props, ShelvesGoals goals, bool hasTutorial)
    {
        m_itemsOnShelfs = [];
        List<ShelvesItem.GenerationParams> first = [], last = [];
        foreach (var goal in goals.goalTypes ?? [])
        {
            // A total of 0 would ask Repeat for 0 * 3 - 2 = -2 toys, which throws. A kind that the
            // set doesn't know is left out altogether.
            if (goal.total < 1 || ShelvesManager.instance!.GetItemProperties(props.itemsSet, goal.indexInSet) is not { } toy)
                continue;
            // A total of 2 means six toys: four go to the front part and two to the back.
            first.AddRange(Enumerable.Repeat(toy, goal.total * 3 - 2));
            last.AddRange([toy, toy]);
        }
        m_orderedItemsToGenerate = [.. first, .. last];
        // The two extra are the first pair of the back part. With goals A and B of one match each
        // the order is A B A A B B, and the first four hold three A.
        PlaceItems(props, first.Count + 2, hasTutorial);
    }

    public void PlaceItems(ShelvesLevelProperties props, int minimumItemsOnStart, bool hasTutorial)
    {
        // Counts attempts, not toys: a toy that finds no place uses up its turn and stays in the
        // list. There are never more turns than toys, so the list can't run empty within the loop.
        var count = Math.Min(m_orderedItemsToGenerate.Count, Math.Max(minimumItemsOnStart, props.itemsStartOnBoard));
        var taught = hasTutorial ? ShelvesTutorialData.itemsLocations.Length : 0;
        var forbidden = hasTutorial ? ShelvesTutorialData.forbiddenLocations : [];
        // The lesson shows a single kind, that of the first toy. It is null only for an empty
        // list, and then the loop doesn't run.
        var kind = m_orderedItemsToGenerate.FirstOrDefault();
        for (var i = 0; i < count; i++)
        {
            if (i < taught)
            {
                var (row, column, slot) = ShelvesTutorialData.itemsLocations[i];
                // Searched anew each time, since the toy placed before has left the list.
                var index = m_orderedItemsToGenerate.IndexOf(kind!);
                if (index >= 0)
                    Take(index, PlaceSingleItemInSlot(m_orderedItemsToGenerate[index], row, column, slot));
            }
            else
            {
                // The early turns take from the front, so that the toys needed for a first match
                // come out; later ones take from anywhere in the list.
                var index = i <= minimumItemsOnStart ? 0 : Rng.Range(0, m_orderedItemsToGenerate.Count);
                Take(index, PlaceSingleItemRandomSlot(m_orderedItemsToGenerate[index], forbidden));
            }
        }
    }

    /// <summary>Null when something stands there, or when three alike would.</summary>
    public ShelvesItem? PlaceSingleItemInSlot(ShelvesItem.GenerationParams param, int row, int column, int slotIndex)
    {
        var shelf = m_shelves[row, column]!;
        // The match is ruled out before the toy is added, so the board never begins with three
        // alike on one shelf through this way.
        return shelf.IsItemMakeMatch(slotIndex, param.itemIndexInSet) ? null : shelf.AddItem(slotIndex, param, immediate: true);
    }

    /// <summary>Null when chance found no place for it.</summary>
    public ShelvesItem? PlaceSingleItemRandomSlot(ShelvesItem.GenerationParams param, IReadOnlyList<ShelvesTutorialSlotData> forbiddenSlots)
    {
        for (var i = 0; i < MOST_DRAWS; i++)
        {
            var (row, column, slot) = (Rng.Range(0, ROWS), Rng.Range(0, COLUMNS), Rng.Range(0, 3));
            var item = IsSlotExistInArray(forbiddenSlots, row, column, slot) ? null : PlaceSingleItemInSlot(param, row, column, slot);
            if (item != null)
                return item;
        }
        return null;
    }

    public static bool IsSlotExistInArray(IReadOnlyList<ShelvesTutorialSlotData> slots, int row, int column, int slotIndex) => slots.Contains(new(row, column, slotIndex));

    /// <summary>Lessons lock the board but for what they show.</summary>
    public void SetSlotsInteractable(bool interactable)
    {
        foreach (var slot in shelves.SelectMany(static shelf => shelf.slots))
            slot.interactable = interactable;
    }

    /// <summary>What the player is to tap in the first lesson, in this order.</summary>
    public ShelvesShelfSlot[] GetTutorialSlots() => [GetSlot(ShelvesTutorialData.itemsLocations[^1]), GetSlot(ShelvesTutorialData.targetLocation)];

    public void Clear()
    {
        foreach (var shelf in shelves)
            shelf.Clear();
    }

    /// <summary>Whether three of a kind are on the board.</summary>
    public bool isMatchExist() => m_itemsOnShelfs.CountBy(static item => item.indexInSet).Any(static kind => kind.Value >= 3);

    /// <summary>
    /// Shelves are written from the lowest row up, without their place. Deserialize relies on the
    /// same order.
    /// </summary>
    public JsonNode Serialize()
    {
        var json = JsonNode.NewObject();
        json["orderedItemsToGenerate"] = JsonNode.NewArray(m_orderedItemsToGenerate.Select(static item => item.Serialize()));
        json["shelves"] = JsonNode.NewArray(shelves.Select(static shelf => shelf.Serialize()));
        return json;
    }

    public void Deserialize(JsonNode json)
    {
        // Clear empties the shelves but leaves the lists alone; both are filled anew below.
        Clear();
        m_orderedItemsToGenerate = [.. json["orderedItemsToGenerate"].Select(static item => new ShelvesItem.GenerationParams(item))];
        // Pairs shelves and saved ones by position and stops at the shorter of the two.
        foreach (var (shelf, saved) in shelves.Zip(json["shelves"]))
            shelf.Deserialize(saved);
        m_itemsOnShelfs = [.. shelves.SelectMany(static shelf => shelf.GetAllItems())];
    }

    protected override void Enable()
    {
        // These events are static and tell of any shelf, so Disable has to take the handlers off
        // again.
        ShelvesShelf.OnMatchEnded += OnMatchEnded;
        ShelvesShelf.OnVisualDisappeared += OnShelfVisualDisappeared;
    }

    protected override void Disable()
    {
        ShelvesShelf.OnMatchEnded -= OnMatchEnded;
        ShelvesShelf.OnVisualDisappeared -= OnShelfVisualDisappeared;
    }

    ShelvesShelfSlot GetSlot(ShelvesTutorialSlotData place) => m_shelves[place.row, place.col]!.slots[place.slot];

    /// <summary>What was placed waits no more.</summary>
    void Take(int index, ShelvesItem? placed)
    {
        // The toy was placed before this call, so its index still holds here. One that wasn't
        // placed keeps its turn in the order.
        if (placed == null)
            return;
        m_orderedItemsToGenerate.RemoveAt(index);
        m_itemsOnShelfs.Add(placed);
    }

    void OnMatchEnded(ShelvesShelf shelf, ShelvesItem[] items)
    {
        // The toys leave the list at once, while the column closes up only when the shelf has
        // visibly gone.
        m_itemsOnShelfs.RemoveAll(items.Contains);
        shelf.Disappear(0);
    }

    void OnShelfVisualDisappeared(ShelvesShelf shelf)
    {
        var column = shelf.column;
        // If row 2 vanished, the shelves of rows 3, 4 and 5 move to 2, 3 and 4. The top place
        // still holds the one now in row 4 until the new shelf replaces it. If the top row
        // vanished, nothing moves.
        for (var row = shelf.row; row + 1 < ROWS; row++)
        {
            var above = m_shelves[row, column] = m_shelves[row + 1, column];
            // Just one falling shelf per column counts as the bottom one: the first above the gap,
            // or the new shelf when there is none.
            above!.RePosition(GetShelfPosition(row, column), row, column, isBottomFallingShelf: row == shelf.row, ShelvesShelf.REPOSITION_DELAY);
        }
        CreateNewShelfOnTop(column, isOnlyShelFalling: shelf.row == ROWS - 1);
    }

    void CreateNewShelfOnTop(int col, bool isOnlyShelFalling)
    {
        var shelf = m_shelves[ROWS - 1, col] = ShelvesShelf.Create(m_shelvesContainer, ROWS - 1, col, this);
        // Two or three toys, as the upper bound is left out, but no more than are waiting; with
        // none left the shelf comes empty.
        var count = m_orderedItemsToGenerate.Count == 0 ? 0 : Math.Min(Rng.Range(2, 4), m_orderedItemsToGenerate.Count);
        for (var i = 0; i < count; i++)
        {
            // Where nothing goes together any more, the next in order does.
            var index = isMatchExist() ? Rng.Range(0, m_orderedItemsToGenerate.Count) : 0;
            Take(index, shelf.AddItemToRandomSlot(m_orderedItemsToGenerate[index], immediate: true));
        }
        // It starts one row above the board, where no shelf has its place, and falls into the top
        // row.
        shelf.anchoredPosition = GetShelfPosition(ROWS, col);
        shelf.RePosition(GetShelfPosition(ROWS - 1, col), ROWS - 1, col, isOnlyShelFalling, ShelvesShelf.REPOSITION_DELAY);
    }
}

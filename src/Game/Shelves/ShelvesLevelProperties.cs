namespace Tumblebox;

/// <summary>A level of the shelves game as its data file describes it.</summary>
public sealed class ShelvesLevelProperties
{
    public ShelvesLevelProperties() { }

    public ShelvesLevelProperties(JsonNode json) => SavedAttribute.Load(this, json);

    public ShelvesLevelProperties(string path) : this(JSONUtils.LoadResource(path)) { }

    public ShelvesLevelProperties(string itemsSet, int itemsCount, int duplicates, int itemsStartOnBoard) =>
        (this.itemsSet, goal, this.duplicates, this.itemsStartOnBoard) = (itemsSet, itemsCount, duplicates, itemsStartOnBoard);

    /// <summary>How often three alike have to be brought together.</summary>
    [Saved] public int goal { get; private set; }

    /// <summary>The family that the level's toys come from.</summary>
    [Saved] public string itemsSet { get; private set; } = "";

    /// <summary>How many kinds come six times, not three.</summary>
    [Saved] public int duplicates { get; private set; }

    /// <summary>At least so many stand there at the start; the others come on new shelves.</summary>
    [Saved] public int itemsStartOnBoard { get; private set; }

    public JsonNode Serialize() => SavedAttribute.Save(this);
}

namespace Tumblebox;

/// <summary>Knows the toys and the levels of the shelves game.</summary>
public sealed class ShelvesManager : Component
{
    const string PATH = "MiniGames/Shelves/JSON/ShelvesData.json";

    Dictionary<string, ShelvesItemsSet> m_setsByID = [];
    List<ShelvesLevelProperties> m_levels = [];

    public static ShelvesManager? instance { get; private set; }

    /// <summary>Reads the data anew.</summary>
    public void Init() => Load();

    /// <summary>What can't be read leaves the levels as they were.</summary>
    public void Load()
    {
        var json = JSONUtils.LoadResource(PATH);
        if (!json["itemsSets"].isArray)
            return;
        m_setsByID = [];
        foreach (var set in json["itemsSets"].Select(ShelvesItemsSet.Deserialize))
        {
            if (m_setsByID.TryAdd(set.id, set))
                continue;
            Log.Error($"{PATH}: there are two sets \"{set.id}\".");
            return;
        }
        if (json["levels"].isArray)
            m_levels = [.. json["levels"].Select(static level => new ShelvesLevelProperties(level))];
    }

    /// <summary>Null for one that there isn't.</summary>
    public ShelvesItemsSet? GetItemsSet(string id) => m_setsByID.GetValueOrDefault(id);

    /// <summary>Null for a toy that there isn't.</summary>
    public ShelvesItem.GenerationParams? GetItemProperties(string setId, int indexInSet) =>
        indexInSet < GetItemsSet(setId)?.size ? new(indexInSet, setId) : null;

    public int GetNumOfLevels() => m_levels.Count;

    /// <summary>After the last level they begin anew.</summary>
    public int NormalizeLevelIndex(int index) => m_levels.Count == 0 ? index : index % m_levels.Count;

    /// <summary>Null when there are no levels at all.</summary>
    public ShelvesLevelProperties? GetLevel(int index) => m_levels.Count > 0 ? m_levels[NormalizeLevelIndex(index)] : null;

    protected override void Wake()
    {
        if (instance == null)
            instance = this;
    }
}

namespace Tumblebox;

/// <summary>The catalogue of toys, and the one that makes them.</summary>
public sealed class ItemManager : ManagerBase
{
    const string PATH = "JSON/Items.json";

    /// <summary>What was changed on this machine, and nothing else: a copy of the catalogue would hide the toys of later versions.</summary>
    const string TAGS_PATH = "JSON/Tags.json";

    // Missing from every game that has not downloaded its toys yet.
    const string REMOTE_ITEM_ID = "bunny1";

    public static ItemManager instance => Current<ItemManager>();

    /// <summary>Sorted by id.</summary>
    public static ItemProperties[] properties { get => field ?? []; private set; }

    static Dictionary<string, ItemProperties> propertiesById => field ??= [];
    static OrderedDictionary<string, List<ItemProperties>> propertiesByTags => field ??= [];
    static Dictionary<Item.Type, List<ItemProperties>> propertiesByType => field ??= [];

    public override void Init()
    {
        try
        {
            var items = Load()["items"];
            if (!items.isArray)
                throw new FormatException("there is no catalogue of toys.");
            foreach (var node in items)
                Add(new(node));
            m_initialized = true;
            foreach (var (id, tags) in JSONUtils.LoadResource(TAGS_PATH).members)
                GetProperties(id)?.tags = [.. tags.Select(static tag => tag.asString)];
        }
        catch (Exception error)
        {
            Log.Error($"{(m_initialized ? TAGS_PATH : PATH)}: {error.Message}");
        }
        // A slip in it costs only what comes after that.
        properties = [.. propertiesById.Values.OrderBy(entry => entry.id, StringComparer.OrdinalIgnoreCase)];
        IndexTags();
    }

    public static JsonNode Load() => JSONUtils.LoadResource(PATH);

    /// <summary>Keeps the tags as they are now, in the player's own folder.</summary>
    public static void Save()
    {
        IndexTags();
        var json = JsonNode.NewObject();
        foreach (var entry in Load()["items"].Select(static node => new ItemProperties(node)))
        {
            if (GetProperties(entry.id) is { } item && !item.tags.SequenceEqual(entry.tags))
                json[item.id] = item.Serialize()["tags"];
        }
        SafeFile.Write(Folders.GetOwn(TAGS_PATH), json.ToString(indented: true));
    }

    /// <summary>Null for what is not in the catalogue, the random forms among it.</summary>
    public static ItemProperties? GetProperties(string? id) => string.IsNullOrEmpty(id) ? null : propertiesById.GetValueOrDefault(id);

    /// <summary>In the catalogue's order, which counts for some types; null when there is none.</summary>
    public static List<ItemProperties>? GetPropertiesByType(Item.Type type) => propertiesByType.GetValueOrDefault(type);

    /// <param name="index">In the catalogue's order.</param>
    /// <returns>Null when there are not so many.</returns>
    public static string? GetIdOfType(Item.Type type, int index) => GetPropertiesByType(type)?.ElementAtOrDefault(index)?.id;

    /// <summary>Empty when there is none of that type.</summary>
    public static string GetRandomID(Item.Type type) => Draw(GetPropertiesByType(type));

    public static string GetRandomID(string tag) => Draw(GetPropertiesByTag(tag));

    /// <summary>Draws for the random forms that levels use, anew each time.</summary>
    public static string ResolveID(string? id) => IsRandom(id) ? string.IsNullOrEmpty(id) || id == Item.RANDOM_ID ? GetRandomID(Item.Type.NORMAL) : GetRandomID(id[1..]) : id!;

    public static bool IsSpecialItem(string? id) => Item.IsSpecial(GetItemType(id));

    public static Item.Type GetItemType(string? id) => IsRandom(id) ? Item.Type.NORMAL : GetProperties(id)?.type ?? Item.Type.NORMAL;

    /// <summary>Every tag, in the order of its first use.</summary>
    public static List<string> GetTagsKeys() => [.. propertiesByTags.Keys];

    /// <summary>Empty when no item has it.</summary>
    public static List<ItemProperties> GetPropertiesByTag(string tag) => propertiesByTags.TryGetValue(tag, out var tagged) ? tagged : [];

    /// <summary>Writes the id that was drawn into the recipe. Null when the catalogue has no such item.</summary>
    public static Item? Create(Item.GenerationParams generationParams, Board board)
    {
        generationParams.id = ResolveID(generationParams.id);
        return GetProperties(generationParams.id) is { } entry ? Item.Create(board, entry, generationParams) : null;
    }

    public static Item? Create(string id, Board board) =>
        GetProperties(ResolveID(id)) is { } entry ? Item.Create(board, entry, (Item.GenerationParams?)null) : null;

    /// <summary>Some toys come later than the game itself.</summary>
    public static bool IsHere(ItemProperties entry) => Resources.Exists<Template>(entry.templatePath);

    public static bool IsRemoteItesDownloaded() => GetProperties(REMOTE_ITEM_ID) is { } entry && RemoteAssetsManager.Load<Template>(entry.templatePath) != null;

    /// <summary>None is drawn that isn't there yet.</summary>
    static string Draw(List<ItemProperties>? entries)
    {
        var drawn = Utils.GetRandomElement(entries);
        if (drawn != null && !IsHere(drawn))
            drawn = Utils.GetRandomElement(entries!.FindAll(IsHere));
        return drawn?.id ?? "";
    }

    static bool IsRandom(string? id) => string.IsNullOrEmpty(id) || id == Item.RANDOM_ID || id.StartsWith(Item.PRE_TAG, StringComparison.Ordinal);

    static void IndexTags()
    {
        propertiesByTags.Clear();
        foreach (var entry in propertiesById.Values)
        {
            foreach (var tag in entry.tags)
            {
                if (!propertiesByTags.TryGetValue(tag, out var tagged))
                    propertiesByTags.Add(tag, tagged = []);
                tagged.Add(entry);
            }
        }
    }

    static void Add(ItemProperties entry)
    {
        propertiesById.Add(entry.id, entry);
        if (!propertiesByType.TryGetValue(entry.type, out var alike))
            propertiesByType.Add(entry.type, alike = []);
        alike.Add(entry);
    }
}

namespace Tumblebox.Workshop;

/// <summary>All toys that a level can be made of, and the names under which a maker of levels asks for several at once.</summary>
sealed class ToyBox
{
    readonly Dictionary<string, ToyLook> m_looks;
    readonly Dictionary<string, string[]> m_groups;

    /// <summary>Needs the finished models: a level's clock depends on how its toys look.</summary>
    public ToyBox()
    {
        m_looks = ToyShop.toys.AsParallel().Select(t => (t.id, look: ReadLook(t.id))).ToDictionary(t => t.id, t => t.look);
        ids = [.. m_looks.Keys.Order(StringComparer.Ordinal)];
        m_groups = ids.ToDictionary(id => id, id => new[] { id });
        foreach (var family in ToyShop.toys.GroupBy(t => t.tag))
            m_groups.Add(family.Key, [.. family.Select(t => t.id)]);
        foreach (var tint in Enum.GetValues<Tint>())
            m_groups.Add(NameOf(tint), [.. ids.Where(id => m_looks[id].tint == tint)]);
        foreach (var (name, toys) in Scenes.all.Concat(Scenes.lookAlikes))
            m_groups.Add(name, toys.Split(' '));
    }

    public IReadOnlyList<string> ids { get; }

    /// <summary>An orange is a toy, "#orange" are all that look like it.</summary>
    public static string NameOf(Tint tint) => "#" + tint.ToString().ToLowerInvariant();

    public ToyLook LookOf(string id) => m_looks[id];

    /// <summary>The toys of a family, a tint or a scene; a single toy's name stands for itself.</summary>
    public IReadOnlyList<string> Find(string name) => m_groups.TryGetValue(name, out var toys) ? toys : throw new ArgumentException($"There are no toys \"{name}\".");

    static ToyLook ReadLook(string id)
    {
        using var file = File.OpenRead(Assets.PathOf($"Models/Items/{id}.model"));
        return ToyLook.Of(ModelData.Read(file));
    }
}

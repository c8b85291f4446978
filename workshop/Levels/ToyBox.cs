namespace Tumblebox.Workshop;

/// <summary>All toys that a level can be made of, and the names under which a maker of levels asks for several at once.</summary>
sealed class ToyBox
{
    const int FIRST_LEVEL_WITH_FETCHED = 50;

    readonly HashSet<string> m_fetched = [.. ToyShop.toys.Where(t => BundleShop.IsRemote(t.id, t.tag)).Select(t => t.id)];
    readonly Dictionary<string, ToyLook> m_looks;
    readonly Dictionary<string, string[]> m_groups;

    /// <summary>Needs the finished models: a level's clock depends on how its toys look.</summary>
    public ToyBox()
    {
        m_looks = ToyShop.toys.ToDictionary(t => t.id, t => ToyLook.Of(Resources.Load<ModelData>($"Models/Items/{t.id}")!));
        ids = [.. m_looks.Keys.Order(StringComparer.Ordinal)];
        m_groups = ids.ToDictionary(id => id, id => new[] { id });
        m_groups.Add("toys", [.. ToyShop.toys.Where(t => t.tag is not ("letters" or "numbers")).Select(t => t.id)]);
        foreach (var family in ToyShop.toys.GroupBy(t => t.tag))
            m_groups.Add(family.Key, [.. family.Select(t => t.id)]);
        foreach (var tint in Enum.GetValues<Tint>())
            m_groups.Add(NameOf(tint), [.. Find("toys", int.MaxValue).Where(id => m_looks[id].tint == tint)]);
        foreach (var (name, toys) in Scenes.all.Concat(Scenes.lookAlikes))
            m_groups.Add(name, toys.Split(' '));
    }

    public IReadOnlyList<string> ids { get; }

    /// <summary>An orange is a toy, "#orange" are all that look like it.</summary>
    public static string NameOf(Tint tint) => "#" + tint.ToString().ToLowerInvariant();

    public ToyLook LookOf(string id) => m_looks[id];

    /// <summary>The toys of a family, a tint or a scene that a level may use; a single toy's name stands for itself, "toys" for all but letters and numbers.</summary>
    public IReadOnlyList<string> Find(string name, int level) =>
        m_groups.TryGetValue(name, out var toys) ? [.. toys.Where(id => IsKnown(id, level))] : throw new ArgumentException($"There are no toys \"{name}\".");

    /// <summary>Some are fetched while the first levels are played.</summary>
    public bool IsKnown(string id, int level) => level >= FIRST_LEVEL_WITH_FETCHED || !m_fetched.Contains(id);
}

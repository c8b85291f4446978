namespace Tumblebox.Workshop;

/// <summary>How many toys lie well between the walls: not by their number, but by the room that they need.</summary>
sealed class Room(ToyBox box)
{
    /// <summary>Cubic units of toys for each square unit of floor. Of more, some would lie upon each other where nobody finds them.</summary>
    const float DEPTH = 0.79f;

    // What holds a toy is larger than the toy; what shares a box needs no room of its own.
    const float CRATE_BULK = 1.2f, PACKED_BULK = 0.3f, SPECIAL_BULK = 0.5f;

    readonly Dictionary<(string? shape, int area), float> m_floors = [];

    /// <summary>A chest stands in the midst of them, and its locks must be seen.</summary>
    const float BESIDE_CHEST = 0.45f;

    /// <summary>Cubic units of toys that an area of the board takes, or all of it.</summary>
    public float Of(string? shape, int area)
    {
        if (!m_floors.TryGetValue((shape, area), out var floor))
            m_floors[(shape, area)] = floor = shape == null || area == 0 ? Board.DEFAULT_AREA : Measure(shape, area);
        return DEPTH * floor;
    }

    /// <summary>What is left of it for toys around these.</summary>
    public float FindRest(string? shape, int area, IEnumerable<PlanEntry> there)
    {
        var entries = there.ToList();
        var hasChest = entries.Exists(entry => entry.container is Item.Container.SMALL_CHEST or Item.Container.LARGE_CHEST);
        return Of(shape, area) * (hasChest ? BESIDE_CHEST : 1) - entries.Where(entry => entry.area == area).Sum(entry => entry.count * BulkOf(entry));
    }

    public float BulkOf(PlanEntry entry) => entry.container switch
    {
        Item.Container.CRATE or Item.Container.CAGE => CRATE_BULK,
        Item.Container.NONE => box.ids.Contains(entry.id) ? box.LookOf(entry.id).bulk : SPECIAL_BULK,
        _ => PACKED_BULK,
    };

    static float Measure(string shape, int area)
    {
        var model = Resources.Load<Template>(ShapeManager.GetProperties(shape)!.templatePath)!.Create();
        var size = model.FindChild($"Area{area}")!.Get<BoxCollider>()!.size;
        model.DestroyNow();
        return size.X * size.Z;
    }
}

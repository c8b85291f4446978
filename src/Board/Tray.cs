namespace Tumblebox;

/// <summary>What the heap lies in: shows the walls, wherever the interface moves them.</summary>
public sealed class Tray : Component
{
    /// <summary>The ground rises a little towards the player: on a tall screen the floors of regions reach out below the wall, and are covered by it.</summary>
    const float GROUND_SLOPE = 0.03f;

    public Rim rim { get; set; } = null!;
    public Transform floor { get; set; } = null!;
    public FlatRenderer ground { get; set; } = null!;

    /// <summary>What floor and ground look like, in the order of the levels: names below "Textures/Surfaces/".</summary>
    public string[] surfaces { get; set; } = [];
    public int levelsPerSurface { get; set; } = 1;

    public void Fit(Bounds bounds)
    {
        transform.position = bounds.center with { Y = 0 };
        floor.localScale = new(bounds.size.X, bounds.size.Z, 1);
        ground.transform.localPosition = new(0, -GROUND_SLOPE * bounds.size.Z / 2, 0);
        ground.transform.localRotation = Maths.LookRotation(new(0, 1, GROUND_SLOPE), Vector3.UnitZ);
        rim.inner = new(bounds.size.X, bounds.size.Z);
        rim.Rebuild();
    }

    /// <param name="level">From 0.</param>
    public void ShowSurface(int level)
    {
        if (surfaces.Length == 0)
            return;
        var name = "Textures/Surfaces/" + surfaces[level / levelsPerSurface % surfaces.Length];
        floor.Get<FlatRenderer>()!.texture = ResourcesManager.Load<Texture>(name);
        ground.texture = ResourcesManager.Load<Texture>(name + "Ground");
    }
}

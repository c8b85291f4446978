namespace Tumblebox.Workshop;

/// <summary>A toy as its maker describes it.</summary>
sealed record Toy(Part part)
{
    public Toy(params Part[] parts) : this(Part.Group(parts)) { }

    /// <summary>Against an ordinary toy; slim ones may be a little larger, bulky ones smaller.</summary>
    public float size { get; init; } = 1;

    /// <summary>How many units of the game one unit becomes, where the size must be exact; 0 leaves that to the bulk.</summary>
    public float scale { get; init; }

    /// <summary>Degrees around x and y that turn its best side towards the player, for toys that are easier to build another way.</summary>
    public (float x, float y) pose { get; init; }

    /// <summary>Keeps units and origin, for what other parts of a template fit into.</summary>
    public bool staysPut { get; init; }

    /// <summary>How far its portrait leans towards the viewer and turns aside.</summary>
    public (float x, float y) view { get; init; } = (14, -20);

    /// <summary>Lies across its portrait, as long thin toys do anyway.</summary>
    public bool leans { get; init; }

    public ModelData Make()
    {
        var posed = part.Turn(y: pose.y).Turn(x: pose.x);
        if (staysPut)
            return Assembly.AsBuilt(posed);
        return scale > 0 ? Assembly.Scaled(posed, scale) : Assembly.Toy(posed, size);
    }
}

namespace Tumblebox.Workshop;

/// <summary>A toy as its maker describes it.</summary>
sealed record Toy(Part part)
{
    public Toy(params Part[] parts) : this(Part.Group(parts)) { }

    /// <summary>Against an ordinary toy; slim ones may be a little larger, bulky ones smaller.</summary>
    public float size { get; init; } = 1;

    /// <summary>Degrees around x and y that turn its best side towards the player, for toys that are easier to build another way.</summary>
    public (float x, float y) pose { get; init; }

    public ModelData Make() => Assembly.Toy(part.Turn(y: pose.y).Turn(x: pose.x), size);
}

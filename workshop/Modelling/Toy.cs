namespace Tumblebox.Workshop;

/// <summary>A toy as its maker describes it.</summary>
sealed record Toy(Part part)
{
    public Toy(params Part[] parts) : this(Part.Group(parts)) { }

    /// <summary>Against an ordinary toy; slim ones may be a little larger, bulky ones smaller.</summary>
    public float size { get; init; } = 1;
}

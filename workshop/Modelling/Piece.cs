namespace Tumblebox.Workshop;

/// <summary>One closed surface of a part with its paint. The paint knows the places of the moment it was put on.</summary>
/// <param name="before">Moves made before painting.</param>
/// <param name="after">Moves made since.</param>
/// <param name="crisp">Colours meet at a clean border instead of running into each other.</param>
sealed record Piece(
    Func<float, Surface> build, Func<Vector3, Vector3> before, Func<Vector3, Vector3> after,
    Func<Vector3, int> color, bool crisp, float gloss, float crease)
{
    public Piece Moved(Func<Vector3, Vector3> move) => this with { after = p => move(after(p)) };

    public Piece Painted(Func<Vector3, int> paint, bool clean, float shine) =>
        this with { before = p => after(before(p)), after = p => p, color = paint, crisp = clean, gloss = shine };
}

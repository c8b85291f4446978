using static Tumblebox.Workshop.Colors;

namespace Tumblebox.Workshop;

/// <summary>Fat capital letters. Neighbours in the alphabet never share a colour, and no digit has the colour of its look-alike.</summary>
sealed class Letters : Family
{
    static readonly (char letter, int color, Figure strokes)[] s_letters =
    [
        ('A', RED, Glyphs.Line((-0.42f, -0.55f), (0, 0.55f), (0.42f, -0.55f)) + Glyphs.Line((-0.24f, -0.17f), (0.24f, -0.17f))),
        ('B', BLUE, Glyphs.Line((-0.33f, -0.55f), (-0.33f, 0.55f)) + Glyphs.Curve((-0.33f, 0.55f), (0.12f, 0.52f), (0.26f, 0.3f), (0.12f, 0.06f), (-0.3f, 0.02f))
            + Glyphs.Curve((-0.3f, 0.02f), (0.16f, 0), (0.36f, -0.27f), (0.16f, -0.53f), (-0.33f, -0.55f))),
    ];

    public override string tag => "letters";

    public override IEnumerable<(string id, Toy toy)> toys => s_letters.Select(l => ($"text{l.letter}", new Toy(Glyphs.Solid(l.strokes, l.color))));
}

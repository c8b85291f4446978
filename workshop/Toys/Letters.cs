/*
 * Builds a toy for each capital letter from flat stroke figures. All holds the table of name,
 * colour and figure; toys wraps each row in a Toy, and Shape hands out a bare figure for one
 * character. Nothing is cached, so each use of either builds the table again.
 */
using static Tumblebox.Workshop.Glyphs;

namespace Tumblebox.Workshop;

sealed class Letters : Family
{
    /// <summary>
    /// Neighbouring letters in the table have different colours; check both neighbours when
    /// changing one.
    /// </summary>
    const int RED = 0xEB2433, ORANGE = 0xFF8410, YELLOW = 0xFFCF14, LIME = 0x93D92B, GREEN = 0x16A34A, TEAL = 0x0FB5A6,
        SKY = 0x33BDF7, BLUE = 0x2458E6, PURPLE = 0x8638E0, PINK = 0xFF6DB6, MAGENTA = 0xD6187F;

    /// <summary>
    /// Shared guide positions for strokes, giving a letter 1.1 units between top and bottom guides.
    /// Wider letters such as M and W use their own x values.
    /// </summary>
    const float L = -.34f, R = .34f, T = .55f, B = -.55f;

    public override string tag => "letters";

    /// <summary>
    /// The row named 'A' gets the id "textA", so a repeated name would repeat an id. The select is
    /// deferred, and each enumeration creates new toys.
    /// </summary>
    public override IEnumerable<(string id, Toy toy)> toys =>
        from letter in All()
        select ($"text{letter.name}", new Toy(Letter(letter.figure, letter.color)) { scale = .64f });

    /// <summary>
    /// Matching is exact, and First throws when no row fits, as for 'a' or '7'.
    /// </summary>
    public static Figure Shape(char name) => All().First(l => l.name == name).figure;

    /// <summary>
    /// Strokes join because they share end points: both bowls of B meet at (L, .02). Operators
    /// apply left to right, so in Q the hole is cut first and the tail added afterwards, which
    /// keeps the hole from cutting the tail.
    /// </summary>
    static IEnumerable<(char name, int color, Figure figure)> All() =>
    [
        ('A', RED, Line((-.42f, B), (0, T), (.42f, B)) + Line((-.24f, -.2f), (.24f, -.2f))),
        ('B', BLUE, Line((L, B), (L, T))
            + Curve((L, T), (.12f, .52f), (.26f, .3f), (.12f, .06f), (L, .02f))
            + Curve((L, .02f), (.16f, 0), (.36f, -.27f), (.16f, -.53f), (L, B))),
        ('C', YELLOW, Curve((.38f, .36f), (.1f, .56f), (-.24f, .44f), (-.4f, 0), (-.24f, -.44f), (.1f, -.56f), (.38f, -.36f))),
        ('D', PURPLE, Line((L, B), (L, T)) + Curve((L, T), (.1f, .5f), (.38f, .2f), (.38f, -.2f), (.1f, -.5f), (L, B))),
        ('E', GREEN, Line((R, T), (L, T), (L, B), (R, B)) + Line((L, 0), (.24f, 0))),
        ('F', MAGENTA, Line((R, T), (L, T), (L, B)) + Line((L, -.02f), (.22f, -.02f))),
        ('G', ORANGE, Curve((.36f, .4f), (.08f, .56f), (-.24f, .44f), (-.4f, 0), (-.24f, -.44f), (.1f, -.56f), (.38f, -.4f))
            + Line((.4f, -.38f), (.4f, -.06f), (.12f, -.06f))),
        ('H', SKY, Line((-.36f, B), (-.36f, T)) + Line((.36f, B), (.36f, T)) + Line((-.36f, 0), (.36f, 0))),
        ('I', PINK, Line((0, B), (0, T)) + Line((-.24f, T), (.24f, T)) + Line((-.24f, B), (.24f, B))),
        ('J', LIME, Line((.28f, T), (.28f, -.1f)) + Curve((.28f, -.1f), (.26f, -.4f), (0, -.55f), (-.28f, -.42f), (-.34f, -.2f))),
        ('K', TEAL, Line((L, B), (L, T)) + Line((.36f, T), (-.24f, -.06f)) + Line((-.08f, .08f), (.4f, B))),
        ('L', ORANGE, Line((L, T), (L, B), (.36f, B))),
        ('M', BLUE, Line((-.5f, B), (-.42f, T), (0, -.18f), (.42f, T), (.5f, B))),
        ('N', RED, Line((-.38f, B), (-.38f, T), (.38f, B), (.38f, T))),
        ('O', GREEN, Figure.Disc(0, 0, .6f) - Figure.Disc(0, 0, .27f)),
        ('P', YELLOW, Line((L, B), (L, T)) + Curve((L, T), (.14f, .54f), (.34f, .26f), (.14f, -.04f), (L, -.06f))),
        ('Q', PURPLE, Figure.Disc(0, .02f, .57f) - Figure.Disc(0, .02f, .25f) + Line((.18f, -.2f), (.48f, -.56f))),
        ('R', MAGENTA, Line((L, B), (L, T))
            + Curve((L, T), (.14f, .54f), (.32f, .28f), (.14f, .02f), (L, 0))
            + Line((0, 0), (.36f, B))),
        ('S', SKY, Curve((.34f, .38f), (.06f, .56f), (-.26f, .44f), (-.26f, .14f), (0, 0), (.28f, -.14f), (.28f, -.44f), (-.04f, -.56f),
            (-.36f, -.38f))),
        ('T', TEAL, Line((-.42f, T), (.42f, T)) + Line((0, T), (0, B))),
        ('U', PINK, Curve((-.38f, T), (-.38f, T), (-.38f, -.1f), (-.26f, -.44f), (0, -.55f), (.26f, -.44f), (.38f, -.1f), (.38f, T), (.38f, T))),
        ('V', LIME, Line((-.42f, T), (0, B), (.42f, T))),
        ('W', ORANGE, Line((-.54f, T), (-.3f, B), (0, .2f), (.3f, B), (.54f, T))),
        ('X', BLUE, Line((-.38f, T), (.38f, B)) + Line((.38f, T), (-.38f, B))),
        ('Y', RED, Line((-.4f, T), (0, 0), (.4f, T)) + Line((0, 0), (0, B))),
        ('Z', GREEN, Line((-.36f, T), (.36f, T), (-.36f, B), (.36f, B))),
    ];
}

/*
 * Builds ten digit toys, number0 to number9, each from a color and a flat figure made of strokes
 * or discs. All() lists the pairs; toys walks that list, hands figure and color to Digit and wraps
 * the result in a Toy at scale .62.
 */
using static Tumblebox.Workshop.Glyphs;

namespace Tumblebox.Workshop;

sealed class Numbers : Family
{
    public override string tag => "numbers";

    /// <summary>
    /// The id comes from the position in All(), so moving an entry renames its toy. Select is lazy,
    /// so enumerating twice builds the toys twice.
    /// </summary>
    public override IEnumerable<(string id, Toy toy)> toys =>
        All().Select((digit, i) => ($"number{i}", new Toy(Digit(digit.figure, digit.color)) { scale = .62f }));

    /// <summary>
    /// Entries stand in digit order, 0 first. The 9 is the 6 with its coordinates negated, a half
    /// turn, so edit the two together. In the 8 the upper hole starts at y .18, just above the
    /// lower disc's top at .16.
    /// </summary>
    static IEnumerable<(int color, Figure figure)> All() =>
    [
        (0x8638E0, Curve((0, .55f), (.3f, .4f), (.36f, 0), (.3f, -.4f), (0, -.55f), (-.3f, -.4f), (-.36f, 0), (-.3f, .4f), (0, .55f))),
        (0xEB2433, Line((-.22f, .34f), (.04f, .55f), (.04f, -.55f)) + Line((-.24f, -.55f), (.32f, -.55f))),
        (0xFF8410, Curve((-.34f, .3f), (-.2f, .52f), (.1f, .55f), (.32f, .36f), (.26f, .08f), (-.1f, -.28f), (-.34f, -.55f))
            + Line((-.34f, -.55f), (.36f, -.55f))),
        (0x2458E6, Curve((-.32f, .42f), (0, .56f), (.3f, .38f), (.24f, .12f), (-.06f, .02f))
            + Curve((-.06f, .02f), (.28f, -.06f), (.32f, -.38f), (0, -.56f), (-.34f, -.42f))),
        (0x16A34A, Line((.16f, -.55f), (.16f, .55f), (-.38f, -.16f), (.4f, -.16f))),
        (0xD6187F, Line((.32f, .55f), (-.26f, .55f), (-.3f, .1f))
            + Curve((-.3f, .08f), (.08f, .16f), (.34f, -.14f), (.2f, -.48f), (-.1f, -.56f), (-.34f, -.42f))),
        (0x0FB5A6, Curve((.26f, .54f), (-.06f, .42f), (-.3f, .08f), (-.34f, -.22f), (-.2f, -.5f), (.08f, -.55f), (.33f, -.36f),
            (.3f, -.06f), (.04f, .08f), (-.24f, -.04f))),
        (0x33BDF7, Line((-.36f, .55f), (.36f, .55f), (-.06f, -.55f))),
        (0xFF6DB6, Figure.Disc(0, .3f, .39f) + Figure.Disc(0, -.28f, .44f) - Figure.Disc(0, .31f, .13f) - Figure.Disc(0, -.29f, .16f)),
        (0x7CC81C, Curve((-.26f, -.54f), (.06f, -.42f), (.3f, -.08f), (.34f, .22f), (.2f, .5f), (-.08f, .55f), (-.33f, .36f),
            (-.3f, .06f), (-.04f, -.08f), (.24f, .04f))),
    ];
}

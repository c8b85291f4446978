/*
 * Builds the models of a rubbish bin, bits of rubbish and a copying machine out of simple solids.
 * Solids are coloured, moved and joined with +, or handed side by side to a Toy. The bin's body
 * and its lid are properties built once and shared, and GarbageBin puts those same two parts into
 * each toy it returns. The other toys are built anew on each call, apart from the sign on the
 * copier, which is also kept.
 */
namespace Tumblebox.Workshop;

/// <summary>What fills the board: the bin with its rubbish and the copier.</summary>
static class Troublemakers
{
    const int TIN = 0x5E9E58;

    /// <summary>
    /// The ribs follow the slope of the body: at y -.44 the cone's radius is .37 and at y .2 it is
    /// .45, which are about the z values of their ends. Ten ribs 36 degrees apart close the circle.
    /// </summary>
    public static Part bin { get; } = (
        Cone(.36f, .46f, .8f, .04f).At(0, -.12f).Color(TIN, LACQUER)
        + Part.Repeat(10, i => Tube(.04f, (0, -.44f, .37f), (0, .2f, .455f)).Turn(y: i * 36)).Color(0x4B8547)
        + Ring(.455f, .06f).Turn(x: 90).At(0, .26f).Color(0x3F7A3C)
        + Eyes(.15f, -.02f, .43f, .07f) + Smile(.12f, -.2f, .42f, .035f)).Scale(.85f);

    /// <summary>
    /// Begins at y .3, just above the body's top at .28, and has the same final scale of .85.
    /// Change that scale in both or the lid no longer fits.
    /// </summary>
    public static Part lid { get; } = (
        Lathe((0, .3f), (.52f, .3f), (.52f, .37f), (.34f, .47f), (0, .52f)).Color(0x7CBF70, LACQUER)
        + Tube(.05f, (-.14f, .48f, 0), (-.1f, .62f, 0), (.1f, .62f, 0), (.14f, .48f, 0)).Color(0x3F7A3C)).Scale(.85f);

    public static Toy GarbageBin() => new(bin, lid) { staysPut = true };

    /// <summary>
    /// Paint goes by height, so both ends beyond .33 get the skin's red and the waist stays pale.
    /// The profile ends at .42, below its rim at .48, and the stem stands in that hollow.
    /// </summary>
    public static Toy AppleCore() => new(
        Lathe((0, -.5f), (.3f, -.46f), (.34f, -.34f), (.15f, -.1f), (.14f, .1f), (.34f, .34f), (.28f, .48f), (0, .42f))
            .Paint(p => Abs(p.Y) > .33f ? 0xB7403A : 0xE9DBA8, SATIN),
        Ball(.05f, .08f, .03f).At(0, 0, .15f).Color(COCOA), Stem(.24f).At(0, .42f)) { size = .9f };

    /// <summary>
    /// Ribs shrink towards the tail, with half heights of .3, .24 and .18, and their bends point to
    /// the head at negative x.
    /// </summary>
    public static Toy FishBone() => new(
        Tube(.055f, (-.4f, 0, 0), (.46f, 0, 0)).Color(0xD9DCCB, SATIN),
        Part.Repeat(3, i => Tube(.05f, (-.06f + i * .18f, .3f - i * .06f, 0), (-.14f + i * .18f, 0, 0), (-.06f + i * .18f, -.3f + i * .06f, 0)))
            .Color(0xD9DCCB, SATIN),
        Prism(Outline.Smooth((-.3f, .26f), (-.3f, -.26f), (-.62f, -.16f), (-.74f, 0), (-.62f, .16f)), .2f, .06f).Color(0xD9DCCB, SATIN),
        Ball(.06f, .06f, .04f).At(-.54f, .05f, .1f).MirrorBack().Color(BLACK),
        Prism(Outline.Smooth((.4f, 0), (.4f, 0), (.68f, .26f), (.6f, 0), (.68f, -.26f)), .14f, .05f).Color(0xD9DCCB, SATIN)) { size = .95f };

    /// <summary>
    /// Warp moves only X, so the label's edges at y .2 and -.2 stay level on the dented can.
    /// </summary>
    public static Toy TinCan() => new(
        Cylinder(.32f, .74f, .03f).Warp(p => p with { X = p.X + .07f * Sin(p.Y * 8) }).Paint(p => Abs(p.Y) < .2f ? 0x8C7A55 : 0xA7ADB5, LACQUER),
        Cylinder(.33f, .04f).Turn(x: -55).At(0, .56f, -.2f).Color(0xB9BFC7, LACQUER),
            Cylinder(.27f, .03f).At(0, .36f).Color(0x5C4A40)) { size = .9f };

    public static Toy BananaPeel() => new(
        Tube((0, 0, 0, .13f), (.28f, .02f, 0, .13f), (.52f, -.22f, 0, .1f), (.64f, -.44f, 0, .05f)).Scale(1, 1, 1.3f).Around(4, 20).Color(0xB99B3A,
            SATIN),
        Tube((0, -.04f, 0, .13f), (.02f, .2f, 0, .09f), (.07f, .38f, 0, .06f)).Color(0x8A6B2C, SATIN)) { size = .95f, pose = (20, 0) };

    /// <summary>
    /// Two crossing strokes and a curve make "x2". The corner at the foot of the 2 is listed twice
    /// to keep the curve from rounding it off.
    /// </summary>
    static Figure twice { get; } =
        Figure.Stroke(.1f, (-.3f, .12f), (-.08f, -.12f)) + Figure.Stroke(.1f, (-.08f, .12f), (-.3f, -.12f))
        + Figure.Curve(.1f, (.06f, .1f), (.2f, .18f), (.3f, .06f), (.2f, -.06f), (.07f, -.16f), (.07f, -.16f), (.32f, -.16f));

    /// <summary>
    /// The sign is .08 thick and centred at z .36, so it is sunk partly into the box, whose front
    /// is at .35.
    /// </summary>
    public static Toy Duplicator() => new(
        Box(1, .6f, .7f, .09f).At(0, -.16f).Color(0x7C5CF0, LACQUER), Box(1.06f, .12f, .76f, .04f).At(0, .18f).Color(WHITE),
        Box(.5f, .1f, .62f, .02f).Turn(x: -14).At(-.18f, .3f).Color(0xFFE14D), Box(.56f, .05f, .3f, .02f).At(.1f, -.36f, .46f).Color(WHITE),
        Plate(twice, .08f, .03f).At(0, -.06f, .36f).Color(0xFFE14D, LACQUER)) { size = .95f };
}

/*
 * Builds vehicles that point along positive x, so a part at high x is at the front and z tells the
 * two sides apart. Wheels and Lamps make one side and let MirrorBack add the other, and most road
 * vehicles are finished with them. Windows are often one box or prism slightly deeper than the
 * body, which therefore shows on both sides at once. Wheels of one vehicle have to reach down to
 * the same height, their y less their radius, for it to stand level. POSE is shared by the
 * vehicles that need no view of their own.
 */
namespace Tumblebox.Workshop;

/// <summary>All drive to the right; wheels stand at the front and the back of the picture.</summary>
sealed class Vehicles : Family
{
    /// <summary>
    /// A change here turns many of the toys at once; the plane, the sailboat and the race car set
    /// their own pose.
    /// </summary>
    static readonly (float x, float y) POSE = (18, -28);

    public override string tag => "vehicles";

    /// <summary>
    /// Makes one wheel for each x in places, turned so that its axle lies along z, and doubles them
    /// to the far side: two places give four wheels. The value z is the middle of the wheel's
    /// width, so it must be large enough for the wheel to show beside the body.
    /// </summary>
    static Part Wheels(float radius, float y, float z, int hub, params float[] places) =>
        Part.Group(places.Select(x => Wheel(radius, .16f, hub).Turn(y: 90).At(x, y, z))).MirrorBack();

    /// <summary>
    /// One call gives a left and a right lamp. The sign of x decides between front and back, so a
    /// vehicle calls it twice with different colours.
    /// </summary>
    static Part Lamps(float x, float y, float z, int color) => Ball(.05f, .07f, .07f).At(x, y, z).MirrorBack().Color(color, LACQUER);

    /// <summary>
    /// Depths grow from body to glass to pillar, .66, .69 and .71, so the glass shows on the sides
    /// and the pillar divides it. Points that stand twice in the smooth outline keep the lower
    /// corners sharp.
    /// </summary>
    Toy Car() => new(
        Prism(Outline.Smooth((-.68f, -.16f), (-.68f, -.16f), (.68f, -.16f), (.68f, -.16f), (.68f, .06f), (.6f, .14f), (.36f, .17f),
            (.18f, .42f), (.04f, .46f), (-.32f, .46f), (-.44f, .4f), (-.56f, .16f), (-.68f, .1f)), .66f, .1f).Color(0xE61E2B, LACQUER),
        Prism(Outline.Polygon((-.46f, .18f), (.27f, .18f), (.13f, .4f), (-.37f, .4f)), .69f, .02f).Color(GLASS, LACQUER),
        Box(.08f, .3f, .71f, .02f).At(-.12f, .28f).Color(0xE61E2B),
        Prism(Outline.Polygon((.15f, .405f), (.335f, .19f), (.36f, .21f), (.18f, .43f)), .5f, .01f).Color(GLASS, LACQUER),
        Wheels(.17f, -.17f, .3f, SILVER, -.4f, .4f),
        Lamps(.67f, .04f, .2f, 0xFFF2A0), Lamps(-.67f, .06f, .22f, 0xFF9A14)) { pose = POSE };

    /// <summary>
    /// Five boxes make ten side windows, because their depth of .6 passes through the body of .56.
    /// </summary>
    Toy Bus() => new(
        Box(1.4f, .56f, .56f, .08f).At(0, .1f).Color(0xFFBE0B),
        Part.Repeat(5, i => Box(.18f, .19f, .6f, .03f).At(-.5f + i * .25f, .2f)).Color(GLASS, LACQUER),
        Box(.06f, .24f, .44f, .02f).At(.69f, .2f).Color(GLASS, LACQUER),
        Box(1.42f, .05f, .59f, .015f).At(0, .02f).Color(0x33283D),
        Wheels(.15f, -.18f, .25f, SILVER, -.42f, .42f),
        Lamps(.7f, -.04f, .19f, 0xFFF7CF), Lamps(-.7f, -.04f, .19f, RED)) { pose = POSE };

    /// <summary>
    /// The load alternates between z -.1 and .1 as the index is even or odd, so that the lumps do
    /// not lie in one line. Three wheel places give six wheels.
    /// </summary>
    Toy Truck() => new(
        Box(.46f, .56f, .56f, .08f).At(.5f, .1f).Color(0xFF7A14),
        Box(.2f, .2f, .58f, .03f).At(.56f, .2f).Color(GLASS, LACQUER) + Box(.06f, .2f, .42f, .02f).At(.71f, .2f).Color(GLASS, LACQUER),
        Prism(Outline.Polygon((-.72f, .42f), (.24f, .42f), (.2f, -.06f), (-.5f, -.06f)), .64f, .05f).Color(0x5C6784),
        Part.Repeat(5, i => Ball(.17f, .13f, .15f).At(-.45f + i * .14f, .42f, i % 2 * .2f - .1f)).Color(0x9A5A2E, MATT),
        Box(1.4f, .12f, .44f, .03f).At(0, -.14f).Color(0x33283D),
        Wheels(.19f, -.2f, .28f, 0xFFC93B, -.44f, .02f, .48f)) { pose = POSE };

    /// <summary>
    /// The rungs must follow the slope of the rails, which fall by .18 over a length of 1.14. For
    /// the .15 between two rungs that is about .0236, the step in the formula. Change the rails and
    /// the rungs together.
    /// </summary>
    Toy FireTruck() => new(
        Box(1.36f, .42f, .5f, .06f).At(0, .02f).Color(0xC8102E),
        Box(.4f, .3f, .5f, .07f).At(.47f, .3f).Color(WHITE),
        Box(.24f, .17f, .53f, .03f).At(.5f, .31f).Color(GLASS, LACQUER)
            + Box(.05f, .17f, .38f, .02f).At(.66f, .31f).Color(GLASS, LACQUER),
        (Tube(.035f, (-.8f, .52f, .11f), (.34f, .34f, .11f)).MirrorBack()
            + Part.Repeat(7, i => Tube(.028f, (-.7f + i * .15f, .505f - i * .0236f, -.11f),
                (-.7f + i * .15f, .505f - i * .0236f, .11f)))).Color(0xFFD65A),
        Ball(.07f).At(.5f, .48f).Color(0x2C86F5, LACQUER),
        Box(1.38f, .06f, .53f, .015f).At(0, -.06f).Color(WHITE),
        Wheels(.16f, -.2f, .22f, SILVER, -.42f, .42f)) { pose = POSE };

    /// <summary>
    /// The index picks the corner for each roof post: 0 and 1 stand at x -.1, 2 and 3 at -.4, and
    /// odd ones go to z .16, even ones to -.16. Large and small wheels differ in height so that
    /// both touch the ground at y -.44.
    /// </summary>
    Toy Tractor() => new(
        Box(.62f, .34f, .36f, .07f).At(.24f, .06f).Color(0x22A344),
        Box(.36f, .3f, .4f, .06f).At(-.26f, .08f).Color(0x22A344),
        Part.Repeat(4, i => Tube(.03f, (0, .2f, 0), (0, .6f, 0)).At(i < 2 ? -.1f : -.4f, 0, i % 2 * .32f - .16f)).Color(0x33283D),
        Box(.5f, .07f, .46f, .03f).At(-.25f, .62f).Color(0xFFD029),
        Tube(.04f, (.36f, .2f, 0), (.36f, .5f, 0)).Color(0x33283D),
        Wheel(.34f, .2f, 0xFFD029).Turn(y: 90).At(-.3f, -.1f, .3f).MirrorBack(),
        Wheel(.18f, .16f, 0xFFD029).Turn(y: 90).At(.4f, -.26f, .25f).MirrorBack()) { pose = POSE };

    /// <summary>
    /// The boiler is a cylinder laid along x, and the gold plate closes its front end at x .56. The
    /// wedge in front has its own origin at the lower back and is moved into place as a whole.
    /// </summary>
    Toy Train() => new(
        Cylinder(.25f, .72f, .05f).Turn(z: 90).At(.2f, .06f).Color(0x1E50C8),
        Box(.4f, .64f, .54f, .05f).At(-.38f, .14f).Color(0x1E50C8),
        Box(.5f, .08f, .62f, .03f).At(-.38f, .49f).Color(0xE8202E),
        Box(.2f, .2f, .58f, .03f).At(-.38f, .24f).Color(0xFFF3B8),
        Turned(.02f, (.07f, 0), (.09f, .16f), (.14f, .3f)).At(.4f, .28f).Color(0xE8202E),
        Ball(.1f, .1f, .1f).At(.1f, .32f).Color(GOLD),
        Cylinder(.21f, .06f).Turn(z: 90).At(.57f, .06f).Color(GOLD),
        Box(1.16f, .1f, .4f, .03f).At(.02f, -.2f).Color(0x33283D),
        Prism(Outline.Polygon((0, -.12f), (.24f, -.12f), (0, .1f)), .42f, .02f).At(.54f, -.2f).Color(0xE8202E),
        Wheels(.15f, -.26f, .21f, 0xE8202E, -.4f, -.06f, .28f)) { pose = POSE };

    /// <summary>
    /// The body is turned on a lathe along y and then laid down, which brings the nose to x .67.
    /// Wings and tailplane are drawn from above and turned flat by 90 degrees, while the fin keeps
    /// its upright plane. A wing outline covers both sides, so it needs no mirror.
    /// </summary>
    Toy Plane() => new(
        Lathe((0, -.8f), (.05f, -.76f), (.12f, -.4f), (.2f, .1f), (.19f, .45f), (.1f, .64f), (0, .67f)).Turn(z: -90).Color(WHITE),
        (Puff(Outline.Smooth((.22f, 0), (.22f, 0), (-.08f, .8f), (-.24f, .8f), (-.16f, 0), (-.16f, 0), (-.24f, -.8f),
            (-.08f, -.8f)), .1f).Turn(x: 90).At(.08f, -.03f)
            + Puff(Outline.Smooth((.12f, 0), (.12f, 0), (-.08f, .32f), (-.18f, .32f), (-.1f, 0), (-.18f, -.32f), (-.08f, -.32f)), .08f)
                .Turn(x: 90).At(-.66f, .04f)
            + Puff(Outline.Smooth((.16f, -.06f), (.16f, -.06f), (-.1f, .32f), (-.2f, .32f), (-.14f, -.06f)), .09f)
                .At(-.64f, .12f)).Color(0x1F86F5),
        Ball(.13f, .07f, .12f).At(.46f, .1f).Color(0x2A3A66, LACQUER),
        Part.Repeat(5, i => Ball(.035f, .04f, .02f).At(-.24f + i * .13f, .05f, .175f)).MirrorBack().Color(0x2A3A66),
        Cylinder(.075f, .24f, .03f).Turn(z: 90).At(.1f, -.12f, .36f).MirrorBack().Color(0xFF8A1C)) { size = 1.08f, pose = (40, -20) };

    /// <summary>
    /// The two rotor bars are joined before the turn, so the cross stays square, and then set on
    /// the mast's top at y .46. The struts lean from z .16 out to the runner at .22; MirrorBack
    /// copies runner and struts together.
    /// </summary>
    Toy Helicopter() => new(
        Ball(.42f, .33f, .3f).At(.12f, 0).Color(0x9ADB2C),
        Ball(.27f, .24f, .26f).At(.33f, .04f).Color(0x27436E, LACQUER),
        Tube((-.2f, .06f, 0, .12f), (-.86f, .16f, 0, .05f)).Color(0x9ADB2C),
        Ring(.14f, .035f).At(-.88f, .18f, .06f).Color(0xFF5A35) + Box(.24f, .05f, .03f, .01f).At(-.88f, .18f, .06f).Color(SILVER),
        Tube(.045f, (.08f, .3f, 0), (.08f, .46f, 0)).Color(SLATE),
        (Box(1.36f, .05f, .12f, .02f) + Box(.12f, .05f, 1.36f, .02f)).Turn(y: 30).At(.08f, .46f).Color(0xFF5A35),
        (Tube(.035f, (-.28f, -.42f, .22f), (.5f, -.42f, .22f), (.58f, -.36f, .22f))
            + Tube(.03f, (0, -.2f, .16f), (0, -.42f, .22f))
            + Tube(.03f, (.28f, -.2f, .16f), (.28f, -.42f, .22f))).MirrorBack().Color(SLATE)) { size = 1.05f, pose = POSE };

    /// <summary>
    /// The hull's outline is its plan from above, with the bow at positive x, and the loft widens
    /// it from .6 of its size at the keel to full size at the deck. The last ring stands twice to
    /// give the deck a hard edge. The sails begin .06 to either side, which leaves room for the
    /// mast.
    /// </summary>
    Toy Sailboat() => new(
        Loft(Outline.Smooth((-.6f, .16f), (-.6f, -.16f), (.2f, -.22f), (.68f, 0), (.2f, .22f)), (.6f, -.6f), (.85f, -.52f), (1, -.28f),
            (1, -.28f)).Color(0xC4622D),
        Tube(.04f, (0, -.3f, 0), (0, .72f, 0)).Color(0x7B3F1A),
        Prism(Outline.Smooth((.06f, -.2f), (.06f, -.2f), (.56f, -.2f), (.56f, -.2f), (.4f, .3f), (.06f, .66f),
            (.06f, .66f)), .09f, .03f).Color(WHITE),
        Prism(Outline.Polygon((-.06f, -.2f), (-.06f, .5f), (-.48f, -.2f)), .09f, .03f).Color(0xFF3D52),
        Prism(Outline.Polygon((.02f, .66f), (.24f, .74f), (.02f, .82f)), .05f, .01f)
            .Color(0xFFD029)) { size = 1.05f, pose = (8, -25) };

    /// <summary>
    /// The portholes move back by .12 times x squared to follow the hull: z is .28 in the middle
    /// and about .27 at x .3. Ring and pane use the same formula and have to keep the same place.
    /// </summary>
    Toy Submarine() => new(
        Ball(.66f, .3f, .3f).Color(0xFFD21F, LACQUER),
        Box(.34f, .3f, .24f, .08f).At(.02f, .34f).Color(0xFFD21F, LACQUER),
        Tube(.035f, (.08f, .45f, 0), (.08f, .72f, 0), (.22f, .74f, 0)).Color(0xFF5A35),
        Part.Group(new[] { -.3f, 0, .3f }.Select(x => Ring(.09f, .03f).At(x, .02f, .28f - .12f * x * x).Color(0xFF5A35)
            + Ball(.08f, .08f, .03f).At(x, .02f, .28f - .12f * x * x).Color(0x65D7FF, LACQUER))).MirrorBack(),
        (Ball(.05f, .2f, .08f) + Ball(.05f, .08f, .2f)).At(-.7f, 0).Color(0xFF5A35)) { pose = POSE };

    Toy HotAirBalloon()
    {
        // Six colours go with the two sixes in the formula below.
        int[] colors = [RED, 0xFFA51F, YELLOW, GREEN, BLUE, PURPLE];
        // The angle becomes a number from .0001 to 6.0001, cut to a whole number; the modulus
        // turns the 6 at 180 degrees into 0, the value at -180. The small extra keeps points on a
        // border, such as 3 at angle 0, from being rounded into the section before. Four ropes run
        // from the basket's corners to the envelope.
        return new(
            Lathe((0, -.28f), (.12f, -.28f), (.2f, -.16f), (.46f, .2f), (.46f, .46f), (.28f, .68f), (0, .74f))
                .Paint(p => colors[(int)(Atan2(p.X, p.Z) / Tau * 6 + 3.0001f) % 6]),
            Box(.25f, .2f, .25f, .04f).At(0, -.62f).Color(0xB5702F, MATT),
            Tube(.018f, (.1f, -.55f, .1f), (.13f, -.24f, .1f)).Around(4).Color(0x7B3F1A)) { size = 1.02f };
    }

    /// <summary>
    /// Both wheels stand on the centre line, so they are placed directly instead of through Wheels,
    /// which would double them. The handlebar is one tube across z, bent forward in the middle
    /// where it meets the post.
    /// </summary>
    Toy Scooter() => new(
        Tube((-.5f, .02f, 0, .17f), (-.1f, -.06f, 0, .13f), (.18f, -.2f, 0, .1f)).Color(0x55DDB8),
        Box(.44f, .1f, .24f, .04f).At(-.36f, .22f).Color(0x7B3F1A, SATIN),
        Prism(Outline.Smooth((.1f, -.26f), (.28f, -.26f), (.5f, .34f), (.38f, .38f)), .3f, .06f).Color(0x55DDB8),
        Tube(.045f, (.42f, .3f, 0), (.36f, .6f, 0)).Color(SILVER),
        Tube(.045f, (.32f, .58f, -.26f), (.36f, .62f, 0), (.32f, .58f, .26f)).Color(0x33283D),
        Ball(.09f).At(.46f, .42f).Color(0xFFF2A0, LACQUER),
        Wheel(.18f, .14f).Turn(y: 90).At(-.48f, -.24f) + Wheel(.18f, .14f).Turn(y: 90).At(.48f, -.24f)) { pose = POSE };

    /// <summary>
    /// The wheels stand outside the narrow body: it ends at z .17, and their middle is at .34. Only
    /// the struts of the rear wing are mirrored, since the wing itself spans both sides.
    /// </summary>
    Toy RaceCar() => new(
        Prism(Outline.Smooth((-.7f, -.1f), (-.7f, -.1f), (.8f, -.1f), (.8f, -.1f), (.78f, 0), (.2f, .08f), (.06f, .2f), (-.3f, .22f),
            (-.7f, .1f)), .34f, .07f).Color(0x7C3CF0, LACQUER),
        Ball(.13f).At(-.06f, .25f).Color(0xFFF4E2, LACQUER),
        Box(.16f, .05f, .7f, .02f).At(-.72f, .34f) .Color(0xFFD029)
            + Box(.1f, .28f, .05f, .015f).At(-.72f, .2f, .12f).MirrorBack().Color(0xFFD029),
        Box(.18f, .05f, .66f, .02f).At(.78f, -.08f).Color(0xFFD029),
        Wheels(.2f, -.08f, .34f, 0xFFD029, -.46f, .46f)) { pose = (35, -28) };
}

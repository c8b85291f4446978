/*
 * Builds household objects, each as one Toy put together from boxes, cylinders, tubes and spun
 * profiles. Parts usually run a little way into each other at joints, and surface details are
 * placed at half the depth of the body they sit on, so resizing a body means moving its details as
 * well. Solids that must lie along another axis are built upright at the origin, turned, and only
 * then moved into place. Evenly spaced pieces come from Repeat, with the position worked out from
 * the index.
 */
namespace Tumblebox.Workshop;

sealed class Home : Family
{
    public override string tag => "home";

    /// <summary>
    /// The shackle's ends at y .05 are hidden in the body, whose top is at .12. The keyhole sits at
    /// z .17, half the body's .34 depth.
    /// </summary>
    Toy Padlock() => new(
        Box(.76f, .6f, .34f, .1f).At(0, -.18f).Color(0xFFB514, LACQUER),
        Tube(.075f, (-.23f, .05f, 0), (-.23f, .34f, 0), (0, .58f, 0), (.23f, .34f, 0), (.23f, .05f, 0)).Color(0xD5DDEB, LACQUER),
        (Ball(.075f, .075f, .03f).At(0, -.12f, .17f)
            + Box(.055f, .18f, .04f, .012f).At(0, -.23f, .17f)).MirrorBack().Color(0x33283D)) { size = .95f };

    Toy Lamp() => new(
        Turned(.02f, (.46f, .02f), (.27f, .5f)).Color(0xFFDD6E, SATIN),
        Tube(.05f, (0, -.5f, 0), (0, .1f, 0)).Color(0xB34FD8),
        Lathe((0, -.6f), (.3f, -.6f), (.3f, -.54f), (.14f, -.4f), (.17f, -.22f), (.06f, -.08f), (0, -.08f)).Color(0xB34FD8, LACQUER),
        Ring(.45f, .03f).Turn(x: 90).At(0, .04f).Color(0xB34FD8)
            + Ring(.27f, .03f).Turn(x: 90).At(0, .49f).Color(0xB34FD8)) { size = .98f };

    /// <summary>
    /// Ridges are turned 84 degrees instead of 90, so they lean slightly like a screw thread; they
    /// sit at y -.29, -.375 and -.46 on the metal base.
    /// </summary>
    Toy LightBulb() => new(
        Lathe((0, -.28f), (.17f, -.28f), (.2f, -.18f), (.38f, .1f), (.4f, .3f), (.26f, .54f), (0, .62f)).Color(0xFFF08A, LACQUER),
        Cylinder(.18f, .26f, .03f).At(0, -.38f).Color(0xA9B5CC, LACQUER)
            + Part.Repeat(3, i => Ring(.18f, .028f).Turn(x: 84).At(0, -.29f - i * .085f)).Color(0xA9B5CC, LACQUER),
        Ball(.1f, .07f, .1f).At(0, -.53f).Color(0x33283D));

    /// <summary>
    /// Rear legs are 1.2 long and centred at .02, front ones .5 long at -.33, so both end at y -.58
    /// and the chair stands level. The rear pair runs on up to carry the back.
    /// </summary>
    Toy Chair() => new(
        Box(.62f, .12f, .6f, .04f).At(0, -.08f).Color(0xFF7A1F),
        (Box(.62f, .24f, .1f, .04f).At(0, .52f, -.25f) + Box(.52f, .1f, .08f, .03f).At(0, .26f, -.25f)).Color(0xFF7A1F),
        (Cylinder(.05f, 1.2f, .02f).At(.26f, .02f, -.25f)
            + Cylinder(.05f, .5f, .02f).At(.26f, -.33f, .24f)).Mirror().Color(0xFFE2B5)) { pose = (12, -30) };

    Toy Sofa() => new(
        Clay.Box(0, .12f, -.2f, 1.1f, .62f, .26f, .12f).Fire(.85f).Color(0x8A3FD6, SATIN),
        Box(1, .28f, .56f, .08f).At(0, -.2f, .04f).Color(0x8A3FD6, SATIN),
        Box(.2f, .46f, .62f, .09f).At(.54f, -.1f, .03f).Mirror().Color(0x6E2BB5, SATIN),
        Box(.4f, .14f, .46f, .06f).At(.21f, -.02f, .12f).Mirror().Color(0xB77BFF, SATIN),
        Box(.28f, .28f, .14f, .06f).Turn(x: -20, z: 15).At(-.24f, .18f, 0).Color(0xFFD21F, SATIN)) { pose = (18, -22) };

    /// <summary>
    /// Drips are placed on the wax surface and then turned, so each quarter turn carries one round
    /// the candle; alternate ones hang .06 lower, at y .2 and .14.
    /// </summary>
    Toy Candle() => new(
        Cylinder(.17f, .62f, .04f).At(0, .02f).Color(0xFFF3DF, SATIN),
        Part.Repeat(4, i => Ball(.055f, .14f, .04f).At(0, .2f - i % 2 * .06f, .165f).Turn(y: i * 90)).Color(0xFFFDF6, SATIN),
        Lathe((0, .36f), (.05f, .38f), (.1f, .48f), (.05f, .66f), (0, .76f)).Color(0xFF9A14, LACQUER),
        Turned(.03f, (.36f, -.36f), (.42f, -.26f)).Color(0x1FA8A0, LACQUER),
        Ring(.1f, .035f).Turn(x: 90).At(.46f, -.28f).Color(0x1FA8A0, LACQUER)) { size = .95f };

    /// <summary>
    /// Tufts are .1 high and .115 apart, leaving gaps of .015.
    /// </summary>
    Toy Toothbrush() => new(
        Tube((0, -.8f, 0, .08f), (0, -.4f, 0, .095f), (0, .1f, 0, .06f), (0, .8f, 0, .075f)).Color(0x23C79B, LACQUER),
        Part.Repeat(4, i => Box(.16f, .1f, .24f, .03f).At(0, .42f + i * .115f, .14f).Color(i % 2 == 0 ? WHITE : 0x4FB8FF, SATIN))) { pose = (0, 55) };

    /// <summary>
    /// Teeth run from x -.36 to .36, .065 wide with gaps of .055. Their tops at y .21 are buried in
    /// the spine, which starts at .09.
    /// </summary>
    Toy Comb() => new(
        Plate(Figure.Rectangle(0, .22f, 1.2f, .26f, .1f) + Figure.Rectangle(-.52f, 0, .15f, .5f, .05f)
            + Figure.Rectangle(.52f, 0, .15f, .5f, .05f), .2f, .05f).Color(0xFF5C3A, LACQUER),
        Part.Repeat(7, i => Box(.065f, .46f, .13f, .025f).At(-.36f + i * .12f, -.02f)).Color(0xFF5C3A, LACQUER));

    /// <summary>
    /// The barrel is spun upright and turned by -90 so its height runs along +x: the wide end meets
    /// the body at x -.1 and the narrow end reaches .4, inside the nozzle ring.
    /// </summary>
    Toy HairDryer() => new(
        Ball(.3f, .3f, .26f).At(-.16f, .2f).Color(0xFF5FA8, LACQUER),
        Turned(.02f, (.25f, 0), (.15f, .5f)).Turn(z: -90).At(-.1f, .2f).Color(0xFF5FA8, LACQUER),
        Cylinder(.17f, .12f, .02f).Turn(z: 90).At(.42f, .2f).Color(0x33283D),
        Tube(.095f, (-.14f, 0, 0), (-.08f, -.55f, 0)).Color(0x5B4BD6, LACQUER),
        Cylinder(.17f, .04f).Turn(z: 90).At(-.44f, .2f).Color(0x33283D),
        Ball(.05f, .07f, .04f).At(-.12f, -.14f, .09f).Color(0xFFD21F));

    /// <summary>
    /// The finger holes are spread round the origin by AroundClock and only then moved to the
    /// dial's centre. With the moves swapped they would circle the middle of the phone.
    /// </summary>
    Toy Telephone() => new(
        Prism(Outline.Smooth((-.52f, -.4f), (-.52f, -.4f), (.52f, -.4f), (.52f, -.4f), (.34f, .16f), (.22f, .22f), (-.22f, .22f),
            (-.34f, .16f)), .6f, .08f).Color(0xE02036, LACQUER),
        (Tube(.085f, (-.42f, .36f, 0), (0, .5f, 0), (.42f, .36f, 0))
            + Ball(.16f, .13f, .16f).At(.46f, .27f).Mirror()).Color(0xE02036, LACQUER),
        Coin(.23f, .06f, .02f).At(0, -.1f, .31f).Color(WHITE),
        Ball(.035f, .035f, .02f).At(0, .16f).AroundClock(8).At(0, -.1f, .345f).Color(0x33283D),
        Coin(.08f, .08f, .02f).At(0, -.1f, .31f).Color(0xFFD21F));

    /// <summary>
    /// The screen is set .12 to the left to leave room for the knobs, and its front at z .27 stands
    /// .02 out of the case. Aerials and feet share one mirror.
    /// </summary>
    Toy Television() => new(
        Clay.Box(0, 0, 0, 1, .76f, .5f, .12f).Fire(.9f).Color(0xE8872A),
        Box(.62f, .54f, .1f, .1f).At(-.12f, 0, .22f).Color(0x9FEFFF, LACQUER),
        Coin(.065f, .08f, .02f).At(.34f, .16f, .25f).Color(0x33283D) + Coin(.065f, .08f, .02f).At(.34f, -.02f, .25f).Color(0x33283D),
        (Tube(.028f, (.02f, .36f, 0), (.26f, .72f, 0))
            + Ball(.05f).At(.27f, .74f)
            + Tube(.05f, (.3f, -.36f, .1f), (.36f, -.5f, .12f))).Mirror().Color(0x33283D));

    /// <summary>
    /// The base is drawn as a plan and laid flat, while Loft takes the same kind of plan and
    /// shrinks it with height, from full size at -.23 to nothing at .05. Scaling the dial comes
    /// last, so it flattens the turned coin from .3 to .18 and also shrinks its height offset.
    /// </summary>
    Toy Iron() => new(
        Prism(Outline.Smooth((-.55f, .28f), (-.55f, .28f), (-.55f, -.28f), (-.55f, -.28f), (.1f, -.28f), (.68f, 0), (.68f, 0),
            (.1f, .28f)), .12f, .03f).Turn(x: 90).At(0, -.28f).Color(0xD3DCEA, LACQUER),
        Loft(Outline.Smooth((-.5f, .24f), (-.5f, -.24f), (.1f, -.24f), (.56f, 0), (.1f, .24f)), (1, -.23f), (1, -.23f), (.86f, -.06f),
            (.5f, .04f), (0, .05f)).Color(0x1F8CF0, LACQUER),
        Tube(.075f, (-.38f, -.04f, 0), (-.36f, .26f, 0), (.16f, .28f, 0), (.26f, 0, 0)).Color(0x1F8CF0, LACQUER),
        Coin(.08f, .3f, .02f).Turn(x: 90).At(.02f, .02f).Scale(1, .6f, 1).Color(0xFFD21F)) { pose = (20, -15) };

    /// <summary>
    /// The pale band is .02 larger than the body in width and depth, so it shows .01 all round. The
    /// blue glass is deeper than its silver ring by the same idea, and the glint lies just at its
    /// front, z .38.
    /// </summary>
    Toy Camera() => new(
        Box(.96f, .6f, .34f, .08f).Color(0x3B3F66, SATIN), Box(.98f, .16f, .36f, .05f).At(0, .2f).Color(0xF4E3C8),
        Coin(.27f, .24f, .04f).At(.02f, -.04f, .24f).Color(0xD3DCEA, LACQUER)
            + Coin(.2f, .28f, .02f).At(.02f, -.04f, .24f).Color(0x23B5F0, LACQUER)
            + Ball(.05f, .05f, .02f).At(-.05f, .04f, .385f).Color(WHITE, LACQUER),
        Box(.28f, .14f, .26f, .04f).At(.02f, .34f).Color(0xF4E3C8),
        Cylinder(.08f, .1f, .02f).At(.34f, .32f).Color(0xE8202E),
        Box(.14f, .1f, .05f, .02f).At(-.32f, .2f, .18f).Color(0xFFF3A0, LACQUER)) { size = .95f };

    /// <summary>
    /// The arched end view is extruded by .84 and turned so the length runs along x; the white door
    /// is therefore at x .42, half of that. The post's top at -.07 runs .03 into the box.
    /// </summary>
    Toy Mailbox() => new(
        Prism(Outline.Smooth((-.28f, -.1f), (-.28f, -.1f), (.28f, -.1f), (.28f, -.1f), (.28f, .28f), (.17f, .5f), (0, .56f),
            (-.17f, .5f), (-.28f, .28f)), .84f, .05f).Turn(y: 90).Color(0x1C4FC4),
        Box(.05f, .3f, .05f, .01f).At(.1f, .42f, .31f).Color(0xFFD21F)
            + Box(.22f, .14f, .05f, .02f).At(.19f, .52f, .31f).Color(0xFFD21F),
        Box(.12f, .62f, .12f, .02f).At(0, -.38f).Color(0xB5702F, MATT),
        Box(.06f, .22f, .34f, .01f).At(.42f, .2f).Color(WHITE)) { pose = (10, -30) };

    /// <summary>
    /// Past the doubled lip point the profile turns inward and down to (0, .36), which hollows the
    /// mouth. The dots at y -.15 are centred in the pale band from -.36 to .06.
    /// </summary>
    Toy Vase() => new(
        Lathe((0, -.55f), (.2f, -.55f), (.38f, -.22f), (.34f, .08f), (.15f, .28f), (.22f, .44f), (.22f, .44f), (.12f, .4f), (0, .36f))
            .Paint(p => p.Y is > -.36f and < .06f ? 0xFFFDF6 : 0x1C66D8, LACQUER),
        Ball(.1f, .1f, .035f).At(0, -.15f, .365f).Around(6).Color(0x1C66D8)) { size = .95f };

    /// <summary>
    /// The profile starts at -.34 on the axis and drops to -.58 at the edge, which leaves the cup
    /// hollow underneath.
    /// </summary>
    Toy Plunger() => new(
        Lathe((0, -.34f), (.4f, -.58f), (.43f, -.5f), (.3f, -.2f), (.1f, -.1f), (0, -.1f)).Color(0xD8201F, SATIN),
        Tube(.06f, (0, -.15f, 0), (0, .8f, 0)).Color(0xF1C27A, SATIN)) { size = 1.02f };

    /// <summary>
    /// The core is .71 long against the paper's .68, so it shows .015 at each end.
    /// </summary>
    Toy ToiletRoll() => new(
        Turned(.03f, (.4f, -.34f), (.4f, .34f)).Color(0xFFFEFA, MATT),
        Cylinder(.15f, .71f, .01f).Color(0xC79A6B, MATT),
        Box(.05f, .66f, .5f, .015f).At(.39f, 0, .22f).Color(0xFFFEFA, MATT)) { size = .88f, pose = (30, 0) };

    /// <summary>
    /// The bolt is at z .25, the cylinder's radius, so it is half sunk, and MirrorBack adds one
    /// behind.
    /// </summary>
    Toy Battery() => new(
        Cylinder(.25f, .95f, .03f).Paint(p => p.Y > .14f ? 0xD98A2E : 0x2B2740, LACQUER),
        Cylinder(.1f, .12f, .02f).At(0, .52f).Color(0xD3DCEA, LACQUER),
        Prism(Outline.Polygon((.06f, .24f), (-.1f, -.02f), (0, -.02f), (-.06f, -.26f), (.11f, .04f), (.01f, .04f)), .06f, .01f)
            .At(0, -.16f, .25f).MirrorBack().Color(0xFFE01F)) { size = .95f };

    /// <summary>
    /// The sprinkler head is flared at the origin, tilted by 40 degrees to match the spout's slope
    /// of about 39 from vertical, and then moved to the spout's end near (.62, .22).
    /// </summary>
    Toy WateringCan() => new(
        Turned(.03f, (.36f, -.38f), (.3f, .14f)).Color(0x2DB88F, LACQUER),
        Tube((.28f, -.2f, 0, .07f), (.62f, .22f, 0, .05f)).Color(0x2DB88F, LACQUER),
        Turned(.02f, (.06f, 0), (.16f, .12f)).Turn(z: -40).At(.63f, .24f).Color(0xFFD21F),
        Tube(.05f, (-.3f, -.2f, 0), (-.6f, .1f, 0), (-.3f, .46f, 0), (.12f, .36f, 0), (.22f, .1f, 0)).Color(0xFFD21F, LACQUER));
}

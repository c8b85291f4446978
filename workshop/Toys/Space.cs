/*
 * Builds space toys, one independent method each, from overlapping solids, with painted bands and
 * mirrored or circled details. Groups that must stay aligned are assembled around the origin and
 * then turned and moved as one. Around repeats a part about the upright axis, so the part has to
 * be placed off that axis first. Faces and windows are put at a z close to the surface of the body
 * they sit on, and need moving if the body changes depth.
 */
namespace Tumblebox.Workshop;

sealed class Space : Family
{
    public override string tag => "space";

    /// <summary>
    /// The flame reaches up to y -.46, inside the hull that begins at -.5, and the fins start at x
    /// .18, within the hull, so neither floats. Window frame and glass move together to z .255,
    /// just under the hull's radius of .27 at that height.
    /// </summary>
    Toy Rocket() => new(
        Lathe((0, -.5f), (.18f, -.5f), (.27f, -.2f), (.27f, .1f), (.2f, .4f), (.08f, .66f), (0, .74f))
            .Paint(p => p.Y > .36f ? 0xE8202E : WHITE, LACQUER),
        Prism(Outline.Smooth((.18f, -.1f), (.4f, -.22f), (.52f, -.6f), (.52f, -.6f), (.2f, -.42f)), .1f, .03f).Around(3, 30)
            .Color(0xE8202E, LACQUER),
        (Ring(.1f, .035f).Color(0x2C6BF0) + Ball(.09f, .09f, .04f).Color(0x8FE8FF, LACQUER)).At(0, .1f, .255f),
        Lathe((0, -.8f), (.07f, -.72f), (.15f, -.56f), (.12f, -.48f), (0, -.46f)).Color(0xFF9A14, LACQUER)) { size = 1.04f };

    /// <summary>
    /// The lights are centered .6 out at y .02, close to the rim, which is .62 wide between y -.02
    /// and .04, so they show as half-sunk bulbs.
    /// </summary>
    Toy Ufo() => new(
        Lathe((0, -.2f), (.3f, -.18f), (.62f, -.02f), (.62f, .04f), (.3f, .16f), (0, .18f)).Color(0xA9B8D6, LACQUER),
        Ball(.3f, .28f, .3f).At(0, .13f).Color(0x5CF0B0, LACQUER),
        Ball(.07f).At(0, .02f, .6f).Around(8).Color(0xFF4FC0, LACQUER),
        Cylinder(.2f, .1f, .04f).At(0, -.2f).Color(0xFFE14D, LACQUER)) { pose = (15, 0) };

    /// <summary>
    /// Only y enters the sine, so the stripes are level: y 0 gives sin 1 = .84, above .35, and the
    /// light color. The ring is flattened along its own axis while still upright; scaling it after
    /// the turns would squash it in another direction.
    /// </summary>
    Toy Planet() => new(
        Ball(.42f).Paint(p => Sin(p.Y * 15 + 1) > .35f ? 0xFFC27A : 0xF2813A),
        Ring(.62f, .085f).Scale(1, 1, .6f).Turn(x: 75).Turn(z: 18).Color(0xFFE6A8)) { size = .98f };

    /// <summary>
    /// The backpack spans z -.38 to -.18 and so overlaps the body, which reaches -.26. Gloves and
    /// boots are placed at the ends of the arm and leg tubes and must follow them.
    /// </summary>
    Toy Astronaut() => new(
        Ball(.34f, .32f, .32f).At(0, .32f).Color(WHITE), Ball(.27f, .22f, .14f).At(0, .32f, .22f).Color(0xFF9E1F, LACQUER),
        Ball(.3f, .32f, .26f).At(0, -.18f).Color(WHITE), Box(.44f, .48f, .2f, .06f).At(0, -.08f, -.28f).Color(0x8FA0C0),
        (Tube(.11f, (.24f, -.04f, 0), (.44f, -.16f, .08f), (.5f, -.02f, .14f))
            + Tube(.13f, (.14f, -.38f, 0), (.18f, -.62f, .03f))).Mirror().Color(WHITE),
        (Ball(.12f).At(.5f, .02f, .15f) + Ball(.15f, .1f, .18f).At(.18f, -.72f, .06f)).Mirror().Color(0x2C6BF0),
        Box(.2f, .13f, .06f, .02f).At(0, -.14f, .25f).Color(0xE8202E));

    /// <summary>
    /// The crescent comes from one tube whose radius swells from .05 at the tips to .23 in the
    /// middle. It is seen in profile, so the eye is doubled with MirrorBack, one for each face. The
    /// last ball sits at the cap's thin end.
    /// </summary>
    Toy Moon() => new(
        Tube((.26f, .5f, 0, .05f), (-.1f, .44f, 0, .15f), (-.32f, .2f, 0, .21f), (-.36f, -.1f, 0, .23f), (-.2f, -.42f, 0, .18f),
            (.26f, -.58f, 0, .05f)).Color(0xE9E4FF, SATIN),
        Ball(.05f, .07f, .04f).At(-.24f, .06f, .2f).MirrorBack().Color(0x3A3570, LACQUER),
        Ball(.1f).At(-.13f, -.06f).Color(0xE9E4FF, SATIN),
        Tube((-.22f, .44f, 0, .25f), (0, .64f, 0, .19f), (.28f, .62f, 0, .1f), (.46f, .4f, 0, .05f)).Color(0x2C6BF0, SATIN),
        Ball(.1f).At(.48f, .33f).Color(WHITE));

    /// <summary>
    /// Eyes and smile are not mirrored, so the star has a face on its front only.
    /// </summary>
    Toy Star() => new(
        Puff(Outline.Star(5, .62f, .34f), .5f, 2.3f).Color(0xFFC814, LACQUER),
        Eyes(.11f, .04f, .22f, .055f), Smile(.08f, -.1f, .235f, .024f)) { size = .96f };

    /// <summary>
    /// A panel covers x .3 to .8, and the two bars at .47 and .63 split it into three equal
    /// columns. The bars are .085 deep against the panel's .07, so they show on both faces. The rod
    /// ends at .4, inside the panels.
    /// </summary>
    Toy Satellite() => new(
        Box(.36f, .44f, .36f, .05f).Color(0xFFB514, LACQUER), Tube(.035f, (-.4f, 0, 0), (.4f, 0, 0)).Color(SILVER),
        (Box(.5f, .42f, .07f, .015f).At(.55f, 0).Color(0x1F44C0, LACQUER)
            + Part.Repeat(2, i => Box(.02f, .43f, .085f, .005f).At(.47f + i * .16f, 0)).Color(0xBFD3FF)
            + Box(.51f, .02f, .085f, .005f).At(.55f, 0).Color(0xBFD3FF)).Mirror(),
        Lathe((0, 0), (.16f, .05f), (.25f, .17f), (.25f, .17f), (.1f, .08f), (0, .07f)).At(0, .22f).Color(WHITE),
        Tube(.02f, (0, .25f, 0), (0, .46f, 0)).Color(0xE8202E) + Ball(.045f).At(0, .47f).Color(0xE8202E));

    /// <summary>
    /// The barrel is stacked upright and tilted as a group, while the three legs stay outside that
    /// group and are spread around the upright axis.
    /// </summary>
    Toy Telescope() => new(
        (Cylinder(.2f, .5f, .02f).At(0, .34f).Color(0x7B35E0, LACQUER) + Cylinder(.15f, .5f, .02f).At(0, -.1f).Color(0x5A22B0, LACQUER)
            + Cylinder(.23f, .1f, .02f).At(0, .56f).Color(0xFFC21A, LACQUER)
            + Cylinder(.17f, .08f, .02f).At(0, .08f).Color(0xFFC21A, LACQUER)
                + Cylinder(.1f, .14f, .02f).At(0, -.4f).Color(0xFFC21A, LACQUER)).Turn(z: -55).At(.04f, .22f),
        Tube(.05f, (0, .1f, 0), (0, -.62f, .34f)).Around(3).Color(0xFFC21A)) { size = .98f };

    /// <summary>
    /// Body, head and smile lie on the center line; the rest is written for the right side and
    /// mirrored. The highlight is further forward than the eye, z .36 against .3, to stay visible.
    /// </summary>
    Toy Alien() => new(
        Ball(.4f, .36f, .34f).At(0, .28f).Color(0x7BE02F), Ball(.24f, .3f, .22f).At(0, -.24f).Color(0x7BE02F),
        (Ball(.12f, .17f, .07f).Turn(z: 25).At(.16f, .27f, .3f).Color(0x2A1F4A, LACQUER) + Ball(.035f).At(.2f, .34f, .36f).Color(WHITE)
            + Tube(.03f, (.12f, .56f, 0), (.22f, .78f, 0)).Color(0x7BE02F) + Ball(.075f).At(.22f, .8f).Color(0xFF4FC0)
            + Tube(.065f, (.18f, -.12f, .02f), (.38f, -.24f, .08f), (.44f, -.08f, .12f)).Color(0x7BE02F)
                + Ball(.12f, .08f, .16f).At(.13f, -.53f, .05f).Color(0x55B81A)).Mirror(),
        Smile(.07f, .08f, .33f, .02f));

    /// <summary>
    /// Warp scales points by .92 to 1.08 to make the rock lumpy, and runs before At so that it
    /// swells from the rock's center. Craters are pushed out to z .35, turned around that center
    /// and moved by the same (.3, -.3) as the rock, so change both offsets together. The tails
    /// begin inside the rock and thin out toward the upper left.
    /// </summary>
    Toy Comet() => new(
        Ball(.37f).Warp(p => p * (1 + .08f * Sin(p.X * 13) * Sin(p.Y * 12 + 1) * Sin(p.Z * 12))).At(.3f, -.3f).Color(0x7C5FB0, MATT),
        Part.Repeat(5, i => Ball(.1f, .1f, .04f).At(0, 0, .35f).Turn(i * 80 - 60, i * 72).At(.3f, -.3f)).Color(0x543D85, MATT),
        Tube((.2f, -.2f, 0, .3f), (-.16f, .18f, 0, .2f), (-.6f, .62f, 0, .03f)).Color(0xFF7A14, LACQUER),
        Tube((.1f, -.14f, .2f, .16f), (-.1f, .4f, .16f, .09f), (-.2f, .66f, .12f, .02f)).MirrorBack().Color(0xFFD21F, LACQUER),
        Tube((.2f, -.3f, 0, .2f), (-.4f, .02f, 0, .1f), (-.68f, .16f, 0, .02f)).Color(0xFFD21F, LACQUER)) { size = .98f };
}

/*
 * Models insects and other small crawlers, each as a Toy summed from simple solids, with its size
 * or pose set in the initializer. Chained calls run in order: a turn after At swings the solid
 * round the origin, and a mirror after a turn gives the two sides opposite lean. Member calls bind
 * tighter than +, so parentheses decide which solids share a mirror, colour or turn. No state is
 * kept between builds; the bee and ladybug get their antennae from one shared helper.
 */
namespace Tumblebox.Workshop;

sealed class Bugs : Family
{
    public override string tag => "bugs";

    /// <summary>
    /// The parentheses make stalk and tip one part, so Mirror and Color reach both. y and z place
    /// the root, while x stays fixed at .08, so each caller has to pick a root that lies on its own
    /// head.
    /// </summary>
    static Part Feelers(float y, float z, int color) =>
        (Tube(.025f, (.08f, y, z), (.14f, y + .2f, z + .05f), (.24f, y + .28f, z + .1f))
            + Ball(.055f).At(.25f, y + .29f, z + .1f)).Mirror().Color(color);

    /// <summary>
    /// Stripes repeat every 2π/12, about .52 along z. Dark runs from -.04 to .20 and again behind
    /// -.32; a third band would start at .48, but the yellow head covers the nose there.
    /// </summary>
    Toy Bee() => new(
        Ball(.34f, .33f, .5f).Paint(p => Sin(p.Z * 12 + .6f) > .1f ? 0x33283D : 0xFFC914),
        Ball(.26f, .25f, .22f).At(0, .04f, .45f).Color(0xFFC914),
        Eyes(.12f, .1f, .62f, .05f),
        Feelers(.22f, .5f, 0x33283D),
        (Ball(.3f, .05f, .19f).Turn(z: 28, y: 20).At(.32f, .4f, .08f)
            + Ball(.22f, .045f, .14f).Turn(z: 20, y: -20).At(.28f, .36f, -.22f)).Mirror().Color(0xDDF6FF, LACQUER),
        Cone(.06f, .005f, .16f, .005f).Turn(x: -90).At(0, 0, -.54f).Color(0x33283D)) { pose = (35, -35) };

    Toy Ladybug() => new(
        Ball(.5f, .42f, .54f).Warp(p => p with { Y = Max(p.Y, -.12f) }).Color(0xF21E2C, LACQUER),
        Ball(.05f, .4f, .54f).Warp(p => p with { Y = Max(p.Y, -.1f) }).Scale(.7f, 1.02f, 1.01f).Color(0x2A2436),
        (Ball(.11f, .05f, .11f).Turn(z: -28).At(.21f, .37f, .16f)
            + Ball(.11f, .05f, .11f).Turn(z: -38, x: -20).At(.27f, .31f, -.2f)
            + Ball(.08f, .05f, .09f).Turn(z: -65).At(.44f, .14f, .02f)).Mirror().Color(0x2A2436),
        Ball(.27f, .22f, .2f).At(0, .02f, .48f).Color(0x2A2436),
        GoggleEyes(.13f, .12f, .62f, .07f),
        Feelers(.16f, .54f, 0x2A2436),
        Part.Repeat(3, i => Ball(.1f, .06f, .05f).At(.47f, -.15f, .26f - i * .26f)).Mirror()
            .Color(0x2A2436)) { size = .95f, pose = (40, -20) };

    Toy Snail() => new(
        Tube((0, -.4f, -.62f, .05f), (0, -.36f, -.2f, .14f), (0, -.34f, .3f, .16f), (0, -.1f, .52f, .14f), (0, .12f, .58f, .13f))
            .Color(0xFFC58A),
        Tube((0, -.05f, -.08f, .09f), (.02f, .1f, .06f, .12f), (0, .24f, -.1f, .14f), (0, .06f, -.34f, .17f), (0, -.18f, -.14f, .19f),
            (0, -.04f, .2f, .2f), (0, .34f, .12f, .22f), (0, .42f, -.26f, .21f), (0, .1f, -.52f, .17f), (0, -.2f, -.38f, .1f))
            .Scale(1.25f, 1, 1).Color(0x13B5C7, LACQUER),
        (Tube(.03f, (.06f, .18f, .6f), (.12f, .42f, .66f)).Color(0xFFC58A)
            + Ball(.07f).At(.12f, .45f, .66f).Color(WHITE, LACQUER)
            + Ball(.045f).At(.12f, .46f, .71f).Color(BLACK, LACQUER)).Mirror(),
        Smile(.07f, .07f, .71f, .018f)) { pose = (0, -60) };

    /// <summary>
    /// Each wing is drawn flat for positive x, turned, and only then mirrored, so the pair folds
    /// symmetrically. Turning after Mirror would tilt both wings the same way like one board.
    /// </summary>
    Toy Butterfly() => new(
        (Puff(Outline.Smooth((0, 0), (0, 0), (.2f, .42f), (.55f, .62f), (.72f, .4f), (.5f, .05f)), .14f).Color(0x2D7BF4)
            + Puff(Outline.Smooth((0, 0), (0, 0), (.45f, -.02f), (.56f, -.3f), (.34f, -.52f), (.1f, -.3f)), .14f).Color(0x31C6FF)
            + Ball(.13f, .13f, .09f).At(.48f, .38f).Color(0xFFE04A)
                + Ball(.09f, .09f, .09f).At(.34f, -.24f).Color(0xFF6FB4)).Turn(y: -18).Mirror(),
        Tube((0, -.38f, .03f, .05f), (0, 0, .03f, .085f), (0, .22f, .03f, .07f)).Color(0x3B2C5E),
        Ball(.1f).At(0, .34f, .03f).Color(0x3B2C5E),
        Tube(.022f, (.03f, .4f, .05f), (.1f, .58f, .08f), (.2f, .64f, .1f)).Mirror().Color(0x3B2C5E)) { size = 1.02f };

    /// <summary>
    /// The body runs along x, so paired details use MirrorBack across z. Abs(Sin(i * 1.57)) is
    /// about 0, 1, 0, 1, 0, which puts the segment centres at y -.1, .02, -.1, .02, -.1; the feet
    /// repeat the term to stay .2 below them. The eye is turned to face along x before At moves it
    /// to the head.
    /// </summary>
    Toy Caterpillar() => new(
        Part.Repeat(5, i => Ball(.23f).At(-.75f + i * .3f, .12f * Abs(Sin(i * 1.57f)) - .1f, 0).Color(i % 2 == 0 ? 0x8EDB2A : 0xFFE13A)),
        Ball(.28f).At(.72f, .14f, 0).Color(0xF23D50),
        Eye(0, 0, 0, .055f).Turn(y: 90).At(.97f, .22f, .1f).MirrorBack(),
        (Tube(.025f, (.7f, .36f, .08f), (.72f, .56f, .16f)) + Ball(.055f).At(.72f, .58f, .17f)).MirrorBack().Color(0x3B2C5E),
        Part.Repeat(5, i => Ball(.06f, .07f, .06f).At(-.75f + i * .3f, -.3f + .12f * Abs(Sin(i * 1.57f)), .12f)).MirrorBack()
            .Color(0xF23D50)) { size = 1.05f };

    /// <summary>
    /// One leg profile in the x = 0 plane is turned about y by four angles to fan out along one
    /// side, and Mirror makes the eight legs.
    /// </summary>
    Toy Spider() => new(
        Ball(.36f, .34f, .38f).At(0, .05f, -.2f).Color(0x7A2BD1),
        Ball(.24f, .21f, .2f).At(0, 0, .22f).Color(0x7A2BD1),
        GoggleEyes(.1f, .1f, .38f, .085f),
        Part.Group(new[] { 55f, 82f, 105f, 135f }.Select(a => Tube(.045f, (0, 0, .12f), (0, .3f, .45f), (0, .08f, .66f),
            (0, -.32f, .76f)).Turn(y: a))).Mirror().Color(0x3F1570),
        Ball(.09f, .05f, .09f).At(0, .38f, -.2f).Color(0xFF8B1F)) { size = 1.05f, pose = (35, 0) };

    /// <summary>
    /// Sin(z * 18) &gt; .5 also holds from z .03 to .15, so the z &lt; -.15 test keeps that band
    /// off the thorax. On the tail it leaves two rings, about -.32 to -.20 and -.67 to -.55.
    /// </summary>
    Toy Dragonfly() => new(
        Tube((0, 0, .3f, .14f), (0, 0, .05f, .17f), (0, 0, -.15f, .11f), (0, .03f, -.8f, .085f))
            .Paint(p => Sin(p.Z * 18) > .5f && p.Z < -.15f ? 0xC8F08A : 0x12A08C),
        Ball(.18f).At(0, 0, .42f).Color(0x12A08C),
        Ball(.13f).At(.14f, .06f, .5f).Mirror().Color(0xF03A4A, LACQUER),
        (Ball(.42f, .05f, .14f).Turn(y: 12).At(.48f, .08f, .16f)
            + Ball(.38f, .05f, .12f).Turn(y: -14).At(.44f, .08f, -.06f)).Mirror().Color(0xB9ECFF, LACQUER)) { size = 1.02f, pose = (70, 0) };

    /// <summary>
    /// The dark ridge tops out at .01 + .33 = .34, just above the shell's .32, yet is shorter in z,
    /// so its ends sink in. Hips step by .3 and feet by .36, which splays the legs: feet at z .32,
    /// -.04 and -.40.
    /// </summary>
    Toy Beetle() => new(
        Ball(.4f, .32f, .5f).At(0, 0, -.12f).Color(0x14A35A, LACQUER),
        Ball(.03f, .33f, .48f).At(0, .01f, -.12f).Color(0x0A5A36),
        Ball(.33f, .25f, .2f).At(0, -.01f, .34f).Color(0x0C6B45, LACQUER),
        Tube((0, .05f, .48f, .09f), (0, .12f, .75f, .06f), (0, .36f, .88f, .035f)).Color(0x0A3A2E, LACQUER),
        Part.Repeat(3, i => Tube(.045f, (.3f, -.1f, .25f - i * .3f), (.55f, -.08f, .3f - i * .33f), (.62f, -.3f, .32f - i * .36f)))
            .Mirror().Color(0x0A3A2E)) { pose = (50, -25) };
}

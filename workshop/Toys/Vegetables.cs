/*
 * Builds vegetables from three kinds of body: Lathe for round ones, Loft for ribbed ones and Tube
 * for bent ones, whose points carry a thickness as their fourth number. The ribs come from
 * Outline.Polar, where a cosine of the angle changes the radius, and the number of outline points
 * is a multiple of the ribs so that they all come out alike. Warps are written about a part's own
 * centre and therefore stand before the At that puts it in place.
 */
namespace Tumblebox.Workshop;

sealed class Vegetables : Family
{
    public override string tag => "vegetables";

    Toy Pea()
    {
        // Pod and peas go through the same bend so that they stay together: the lift is about .035
        // at x .47 and .097 at the tip, x .78.
        Part Bend(Part part) => part.Warp(p => p with { Y = p.Y + .16f * p.X * p.X });
        // Min cuts the pod flat at z .02, and the peas stand out of this opening. They are placed
        // before the bend, since it depends on their x within the pod.
        return new(
            Bend(Ball(.78f, .31f, .24f).Warp(p => p with { Z = Min(p.Z, .02f) })).Color(0x2F9E36),
            Bend(Part.Group(new[] { (-.47f, .17f), (-.17f, .22f), (.17f, .22f), (.47f, .17f) }.Select(p => Ball(p.Item2)
                .At(p.Item1, 0, .08f)))).Color(0xA5E83C, LACQUER),
            Tube((.72f, .08f, 0, .05f), (.86f, .13f, 0, .04f), (.95f, .1f, 0, .035f)).Color(0x2F9E36));
    }

    Toy Carrot() => new(
        Lathe((0, -.85f), (.07f, -.78f), (.15f, -.4f), (.235f, 0), (.29f, .3f), (.2f, .47f), (0, .48f)).Color(0xFF7416, SATIN),
        Tube((0, .4f, 0, .04f), (.06f, .7f, 0, .08f), (.2f, .95f, 0, .03f)).Around(5).Color(GREEN, SATIN),
        Tube(.02f, (-.2f, .2f, .19f), (-.05f, .18f, .265f), (.08f, .2f, .25f)).Color(0xD4540A),
        Tube(.02f, (-.02f, -.15f, .21f), (.1f, -.17f, .18f), (.17f, -.15f, .1f)).Color(0xD4540A)) { size = 1.05f };

    /// <summary>
    /// The warp curls the husk's tips outwards and its sides back round the cob; it adds about .1
    /// at y .55 and takes away .02 at x .2. Around then sets three of them about the axis.
    /// </summary>
    Toy Corn() => new(
        Loft(Outline.Polar(a => 1 + .07f * Cos(10 * a), 40), (.1f, -.6f), (.24f, -.45f), (.27f, 0), (.2f, .45f), (.06f, .66f))
            .Color(0xFFD21F, SATIN),
        Ball(.2f, .55f, .05f).Warp(p => p with { Z = p.Z + .35f * p.Y * p.Y - .5f * p.X * p.X }).At(0, -.32f, .27f).Around(3)
            .Color(0x6CC24A, SATIN),
        Tube((0, -.6f, 0, .1f), (0, -.85f, 0, .07f)).Color(0x4E9E35)) { size = 1.05f };

    /// <summary>
    /// The star is laid flat, its points are pulled down by 1.1 times the squared distance, and
    /// only then is it tilted by 32 degrees, which is the slant of the body's upper end.
    /// </summary>
    Toy Eggplant() => new(
        Tube((-.25f, -.42f, 0, .3f), (-.1f, -.1f, 0, .29f), (.12f, .25f, 0, .2f), (.28f, .5f, 0, .14f)).Color(0x5B1F8A, LACQUER),
        Puff(Outline.Star(5, .3f, .12f), .1f).Turn(x: 90).Warp(p => p with { Y = p.Y - 1.1f * (p.X * p.X + p.Z * p.Z) }).Turn(z: -32)
            .At(.36f, .66f).Color(0x4DB53C),
        Tube((.33f, .58f, 0, .06f), (.46f, .82f, 0, .055f)).Color(0x3A8F2E));

    /// <summary>
    /// The product of sines moves the surface in or out by at most 7 percent. It works before At,
    /// so the bumps are measured from the centre of each head.
    /// </summary>
    Toy Broccoli()
    {
        (float x, float y, float z, float r)[] heads =
            [(0, .42f, 0, .3f), (.3f, .22f, .1f, .24f), (-.3f, .22f, .1f, .24f), (.1f, .24f, .3f, .23f), (-.12f, .24f, -.28f, .24f),
                (.22f, .25f, -.24f, .2f), (-.2f, .3f, .26f, .18f)];
        return new(
            Part.Group(heads.Select(h => Ball(h.r).Warp(p => p * (1 + .07f * Sin(p.X * 26) * Sin(p.Y * 26) * Sin(p.Z * 26 + 1.5f)))
                .At(h.x, h.y, h.z))).Color(0x1F8C3B, MATT),
            Tube((0, -.5f, 0, .16f), (0, -.15f, 0, .14f), (0, .2f, 0, .2f)).Color(0xB9E07A, SATIN),
            Tube((0, -.12f, 0, .08f), (.24f, .14f, .06f, .09f)).Color(0xB9E07A, SATIN).Mirror());
    }

    Toy Chili() => new(
        Tube((-.62f, -.3f, 0, .02f), (-.4f, -.36f, 0, .08f), (0, -.22f, 0, .16f), (.3f, .1f, 0, .2f), (.4f, .3f, 0, .17f))
            .Color(0xE3121F, LACQUER),
        Ball(.17f, .08f, .17f).Turn(z: -15).At(.44f, .43f).Color(0x2E9B3A),
        Tube((.45f, .42f, 0, .05f), (.5f, .62f, 0, .05f), (.66f, .74f, 0, .06f)).Color(0x2E9B3A)) { size = 1.05f };

    /// <summary>
    /// The spots are flat balls, tilted by 52 degrees to lie on the slope of the cap and then
    /// copied five times round the axis.
    /// </summary>
    Toy Mushroom() => new(
        Lathe((0, -.5f), (.2f, -.5f), (.25f, -.36f), (.17f, -.1f), (.18f, .15f), (0, .16f)).Color(CREAM, SATIN),
        Lathe((0, .02f), (.35f, .02f), (.55f, .03f), (.57f, .12f), (.45f, .36f), (.22f, .5f), (0, .53f)).Color(0xE8262E),
        Ball(.1f, .07f, .1f).Turn(x: 52).At(0, .32f, .45f).Around(5).Color(WHITE),
        Ball(.1f, .05f, .1f).At(0, .52f).Color(WHITE));

    /// <summary>
    /// The cosine reaches 1 or -1 every 45 degrees, which gives eight grooves with a depth of 13
    /// percent. The sixth power keeps them narrow: 15 degrees from a groove's middle the radius is
    /// already .998.
    /// </summary>
    Toy Pumpkin() => new(
        Loft(Outline.Polar(a => 1 - .13f * Pow(Abs(Cos(4 * a)), 6), 48), (.1f, -.3f), (.4f, -.38f), (.58f, -.1f), (.55f, .15f),
            (.3f, .36f), (.08f, .3f)).Color(0xFF7A0F, SATIN),
        Tube((0, .25f, 0, .1f), (.02f, .42f, 0, .07f), (.14f, .56f, 0, .07f)).Color(0x4A8A2B, MATT),
        Leaf(.34f, FOREST).At(.02f, .4f).Turn(y: 120));

    Toy Onion() => new(
        Loft(Outline.Polar(a => 1 + .025f * Cos(9 * a), 36), (.05f, -.46f), (.3f, -.42f), (.5f, -.1f), (.4f, .2f), (.12f, .4f),
            (.07f, .62f), (.02f, .72f)).Color(0xB0307A),
        Tube((0, -.44f, 0, .03f), (.1f, -.56f, .05f, .02f)).Around(5).Color(CREAM, MATT));

    Toy Radish() => new(
        Lathe((0, -.72f), (.03f, -.62f), (.1f, -.42f), (.36f, -.12f), (.4f, .12f), (.2f, .32f), (0, .34f))
            .Paint(p => p.Y < -.26f ? WHITE : 0xF23D7F),
        Tube((0, .28f, 0, .035f), (.08f, .55f, 0, .045f), (.2f, .72f, 0, .13f), (.32f, .85f, 0, .06f)).Around(3, 20)
            .Color(GREEN, SATIN));

    /// <summary>
    /// With the factor 1.5 the absolute cosine peaks every 120 degrees and makes three lobes. It is
    /// 1 at both 0 and 360 degrees, so the outline closes.
    /// </summary>
    Toy Pepper() => new(
        Loft(Outline.Polar(a => 1 - .16f * Pow(Abs(Cos(1.5f * a)), 8), 36), (.06f, -.42f), (.26f, -.5f), (.36f, -.3f), (.46f, .18f),
            (.36f, .4f), (.12f, .34f)).Color(0xFFC400, LACQUER),
        Ball(.13f, .05f, .13f).At(0, .36f).Color(0x3B9C2F),
        Tube((0, .34f, 0, .07f), (.02f, .5f, 0, .055f), (.12f, .62f, 0, .06f)).Color(0x3B9C2F));

    /// <summary>
    /// The cut end is tested first, then the stripes. The sine of four times the angle has eight
    /// zeros in a turn, and each gives a pale stripe about 9 degrees wide. The seeds are set in a
    /// circle before At moves them onto the cut face.
    /// </summary>
    Toy Cucumber() => new(
        Tube((-.62f, 0, 0, .2f), (0, -.08f, 0, .23f), (.42f, 0, 0, .21f))
            .Paint(p => p.X > .5f ? 0xDDF5A8 : Abs(Sin(4 * Atan2(p.Y + .05f, p.Z))) < .3f ? 0x5DBB46 : 0x1B7A35),
        Cylinder(.21f, .06f).Turn(z: 90).At(.56f, .01f).Color(0x1B7A35),
        Cylinder(.18f, .08f).Turn(z: 90).At(.575f, .01f).Color(0xDDF5A8),
        Ball(.02f, .04f, .025f).At(0, .1f).AroundWheel(6).At(.615f, .01f).Color(0xA9CF5B));

    /// <summary>
    /// Three times the angle gives six grooves, which mark the cloves.
    /// </summary>
    Toy Garlic() => new(
        Loft(Outline.Polar(a => 1 - .14f * Pow(Abs(Cos(3 * a)), 5), 36), (.1f, -.36f), (.34f, -.34f), (.45f, -.08f), (.3f, .16f),
            (.1f, .36f), (.07f, .62f)).Color(0xFBF2EA, SATIN),
        Ball(.12f, .05f, .12f).At(0, -.37f).Color(0xC9A27A, MATT),
        Ball(.07f).At(0, .63f).Color(0xB48BC4)) { size = .9f };
}

/*
 * Builds a family of toys out of simple solids, one method per toy, and no toy method calls
 * another. A method shapes its parts, turns and places them, colors them and passes them to a Toy,
 * sometimes with a size or pose. Transforms apply in the order written: Turn before At spins a
 * part in place, while Turn after At swings it around the origin. Paired parts are written once
 * and doubled by Mirror for left and right or MirrorBack for front and back.
 */
namespace Tumblebox.Workshop;

sealed class Playthings : Family
{
    public override string tag => "playthings";

    Toy Dice()
    {
        // Seven candidate spots are filtered by index: 0 is the center, kept for odd counts; 1 and
        // 2 form one diagonal, kept above 1; 3 and 4 the other, above 3; 5 and 6 the middle row,
        // above 5. So 5 pips keeps the center and four corners. The spots lie at z .4, the front
        // face of the .8 box, until Turn swings them to their side.
        Part Side(int pips, float x, float y) => Part.Group(new (float, float)[] { (0, 0), (1, 1), (-1, -1), (1, -1), (-1, 1), (1, 0), (-1, 0) }
            .Where((_, i) => i == 0 ? pips % 2 == 1 : i <= 2 ? pips > 1 : i <= 4 ? pips > 3 : pips > 5)
            .Select(p => Ball(pips == 1 ? .13f : .085f, pips == 1 ? .13f : .085f, .025f).At(p.Item1 * .2f, p.Item2 * .2f, .4f)))
                .Turn(x, y).Color(pips == 1 ? 0xE8202E : 0x2F49C8);
        // Sides a half turn apart add up to 7: 1 and 6, 2 and 5, 3 and 4. Keep the pairs when
        // changing an angle.
        return new(Box(.8f, .8f, .8f, .13f).Color(WHITE), Side(1, 0, 0), Side(6, 0, 180), Side(2, 0, 90), Side(5, 0, -90),
            Side(3, 90, 0), Side(4, -90, 0)) { size = .9f };
    }

    /// <summary>
    /// Integer division picks the stud's column and the remainder its row: i = 5 gives x = -.36 + 2
    /// * .36 = .36 and z = .18. The division must stay integral, or the two rows would no longer
    /// line up.
    /// </summary>
    Toy Brick() => new(
        Box(1.1f, .4f, .74f, .04f).Color(0x1F6FF2, LACQUER),
        Part.Repeat(6, i => Cylinder(.125f, .16f, .025f).At(-.36f + i / 2 * .36f, .25f, i % 2 * .36f - .18f))
            .Color(0x1F6FF2, LACQUER)) { pose = (35, -25) };

    /// <summary>
    /// The bow's knot is added after Mirror because it lies on the center line and needs no twin;
    /// the ears, arms and feet are written for one side only.
    /// </summary>
    Toy Teddy() => new(
        Ball(.38f, .4f, .34f).At(0, -.26f).Color(0xB9713A, MATT), Ball(.24f, .26f, .1f).At(0, -.26f, .27f).Color(0xF0C490, MATT),
        Ball(.36f, .33f, .32f).At(0, .34f).Color(0xB9713A, MATT), Ball(.17f, .13f, .12f).At(0, .24f, .29f).Color(0xF0C490, MATT),
        (Ball(.14f, .14f, .09f).At(.28f, .62f)
            + Ball(.14f, .26f, .14f).Turn(z: 50).At(.46f, -.06f, .06f)
            + Ball(.17f, .17f, .28f).At(.26f, -.56f, .22f)).Mirror().Color(0xB9713A, MATT),
        (Ball(.08f, .08f, .05f).At(.28f, .62f, .07f) + Ball(.11f, .11f, .05f).At(.26f, -.56f, .48f)).Mirror().Color(0xF0C490, MATT),
        Eyes(.13f, .4f, .29f, .045f), Ball(.055f, .04f, .04f).At(0, .29f, .4f).Color(BLACK),
        Ball(.14f, .09f, .07f).Turn(z: 15).At(.13f, .03f, .3f).Mirror().Color(0xE8202E)
            + Ball(.055f).At(0, .03f, .34f).Color(0xB3122E));

    Toy BeachBall()
    {
        int[] colors = [0xE8202E, WHITE, 0xFFD21F, WHITE, 0x1F8CF0, WHITE];
        // Atan2 / Tau * 6 runs from -3 to 3. Adding 6 keeps it positive, so the cast can't yield a
        // negative index or merge the two wedges beside zero, and the extra .0001 keeps exact
        // borders from rounding down. Facing +Z gives 6.0001, then 6 % 6 = 0, the first color;
        // facing +X gives 7.5, then index 1.
        return new(Ball(.5f).Paint(p => colors[(int)(Atan2(p.X, p.Z) / Tau * 6 + 6.0001f) % 6], LACQUER), Ball(.13f, .04f, .13f)
            .At(0, .48f).Color(WHITE) + Ball(.13f, .04f, .13f).At(0, -.48f).Color(WHITE)) { size = 1.02f };
    }

    Toy RingTower()
    {
        int[] colors = [0xE8202E, 0xFF8A1C, 0xFFD21F, 0x3CBF4A, 0x2C86F5];
        // Ring i shrinks by .05 and rises by .2, from radius .34 at y -.42 to .14 at y .38. The
        // count of 5 must match the colors array, which i indexes.
        return new(
            Part.Repeat(5, i => Ring(.34f - i * .05f, .12f).Turn(x: 90).At(0, -.42f + i * .2f).Color(colors[i], LACQUER)),
            Cylinder(.09f, 1.1f).Color(WHITE),
            Ball(.13f).At(0, .6f).Color(0xA437E0, LACQUER),
            Cylinder(.4f, .08f).At(0, -.57f).Color(WHITE));
    }

    /// <summary>
    /// The profile lists radius and height from bottom to top, and radius 0 at both ends closes the
    /// solid. The color tests run from the top down, so the first match wins: y 0 fails .14, passes
    /// -.04 and lands in the second band.
    /// </summary>
    Toy SpinningTop() => new(
        Lathe((0, -.62f), (.06f, -.5f), (.16f, -.32f), (.5f, -.02f), (.5f, .1f), (.2f, .26f), (.07f, .32f), (0, .32f))
            .Paint(p => p.Y > .14f ? 0xFF4FA0 : p.Y > -.04f ? 0xFFD21F : p.Y > -.3f ? 0x16BFB0 : 0x6A3AD0, LACQUER),
        Tube(.065f, (0, .3f, 0), (0, .62f, 0)).Color(WHITE));

    /// <summary>
    /// One half spans z .05 to .25, so MirrorBack leaves a gap of .1 between the halves. The
    /// narrower coin, .3 deep, bridges that gap as the axle.
    /// </summary>
    Toy Yoyo() => new(
        (Coin(.42f, .2f, .09f).At(0, 0, .15f).Color(0x7BD62B, LACQUER)
            + Coin(.24f, .03f, .01f).At(0, 0, .255f).Color(0xFFD21F)
            + Puff(Outline.Star(5, .18f, .08f), .05f).At(0, 0, .265f).Color(0xE8202E)).MirrorBack(),
        Coin(.16f, .3f).Color(WHITE),
        Tube(.028f, (.14f, .1f, 0), (.3f, .5f, 0), (.22f, .78f, 0)).Color(WHITE)
            + Ring(.09f, .028f).At(.2f, .88f).Color(WHITE)) { size = .95f };

    /// <summary>
    /// Inside the mirrored group each piece takes its color before the sum, which lets one Mirror
    /// double an eye, ear, arm and leg of different colors. The three chest buttons sit at x -.14,
    /// 0 and .14.
    /// </summary>
    Toy Robot() => new(
        Box(.62f, .54f, .44f, .08f).At(0, -.14f).Color(0x2FC4DE), Box(.5f, .4f, .4f, .09f).At(0, .38f).Color(0x2FC4DE),
        (Ball(.085f, .085f, .05f).At(.12f, .42f, .2f).Color(0xFFD21F, LACQUER) + Cylinder(.07f, .1f).Turn(z: 90).At(.28f, .38f).Color(0xFF5A35)
            + Tube(.065f, (.3f, 0, 0), (.46f, -.14f, .04f), (.46f, -.34f, .12f)).Color(0x8794AE)
                + Ball(.1f).At(.46f, -.38f, .14f).Color(0xFF5A35)
            + Cylinder(.1f, .3f).At(.16f, -.5f).Color(0x8794AE)
                + Box(.24f, .12f, .34f, .04f).At(.17f, -.66f, .04f).Color(0xFF5A35)).Mirror(),
        Box(.22f, .05f, .05f, .015f).At(0, .27f, .2f).Color(0x33283D),
        Tube(.025f, (0, .56f, 0), (0, .74f, 0)).Color(0x8794AE) + Ball(.07f).At(0, .77f).Color(0xFF5A35, LACQUER),
        Part.Repeat(3, i => Ball(.055f, .055f, .03f).At(-.14f + i * .14f, -.06f, .22f).Color(new[] { 0xE8202E, 0xFFD21F, 0x3CBF4A }[i], LACQUER)));

    Toy PuzzleCube()
    {
        int[] colors = [0xF02A30, 0xFF9414, 0xFFFFFF, 0xFFE01F, 0x28B84A, 0x1F6FF2];
        // The color step is side % 3 + 1, so sides differ in pattern: side 0 takes colors 0, 1, 2,
        // 3, side 1 takes 1, 3, 5, 1 and side 2 takes 2, 5, 2, 5. The tiles reach z .435 and stand
        // .015 proud of the cube's face at .42.
        Part Side(int side, float x, float y) => Part.Repeat(4, i => Box(.34f, .34f, .05f, .03f)
            .At(-.2f + i % 2 * .4f, -.2f + i / 2 * .4f, .41f).Color(colors[(side + i * (side % 3 + 1)) % 6])).Turn(x, y);
        return new(Box(.84f, .84f, .84f, .06f).Color(0x25213A), Side(0, 0, 0), Side(1, 0, 180), Side(2, 0, 90), Side(3, 0, -90),
            Side(4, 90, 0), Side(5, -90, 0)) { size = .88f };
    }

    /// <summary>
    /// Knobs are added before the sockets are cut. The square ends at .38: a knob starts at .34, so
    /// it is joined to the body, and a socket reaches out to -.45, so it opens through the edge.
    /// </summary>
    Toy PuzzlePiece() => new(
        Plate(Figure.Rectangle(0, 0, .76f, .76f, .05f) + Figure.Disc(.5f, 0, .16f) + Figure.Disc(0, .5f, .16f)
            - Figure.Disc(-.3f, 0, .15f) - Figure.Disc(0, -.3f, .15f), .24f, .06f).Color(0x00A88F)) { size = .92f };

    Toy Pawn() => new(
        Lathe((0, -.55f), (.33f, -.55f), (.35f, -.46f), (.28f, -.36f), (.15f, -.15f), (.12f, .1f), (.2f, .18f), (.12f, .22f), (0, .22f))
            .Color(0x2438B0, LACQUER),
        Ball(.23f).At(0, .38f).Color(0x2438B0, LACQUER));

    /// <summary>
    /// The knot spans y -.57 to -.47 and the string starts at -.55, so body, knot and string
    /// overlap without a gap.
    /// </summary>
    Toy Balloon() => new(
        Lathe((0, -.5f), (.07f, -.46f), (.3f, -.16f), (.4f, .14f), (.28f, .44f), (0, .54f)).Color(0x9A3FF0, LACQUER),
        Cone(.1f, .03f, .1f, .01f).At(0, -.52f).Color(0x7422C4),
        Tube(.022f, (0, -.55f, 0), (.09f, -.72f, .03f), (-.05f, -.88f, 0), (.04f, -1.05f, 0)).Color(WHITE)) { size = 1.02f };

    Toy Pinwheel()
    {
        int[] colors = [0xFF3D6E, 0xFFC914, 0x22B8E8, 0x5BC932];
        // A blade has its corner at the origin, so turning it before At fans the four around the
        // hub. The stick lies at z -.06, behind the blades.
        return new(
            Part.Repeat(4, i => Prism(Outline.Polygon((0, 0), (.52f, .06f), (.36f, .42f), (.06f, .14f)), .14f, .03f).Turn(z: i * 90)
                .At(0, .24f, .06f).Color(colors[i])),
            Ball(.08f).At(0, .24f, .14f).Color(WHITE),
            Tube(.05f, (0, .24f, -.06f), (0, -.9f, -.06f)).Color(0xE8AE6A, SATIN)) { size = 1.02f };
    }

    /// <summary>
    /// The ribbons are .9 across against the lid's .88, which leaves them .01 proud on each side
    /// instead of flush with it.
    /// </summary>
    Toy Gift() => new(
        Box(.8f, .6f, .8f, .05f).At(0, -.08f).Color(0x19C2B0), Box(.88f, .17f, .88f, .04f).At(0, .25f).Color(0x12A898),
        (Box(.17f, .78f, .9f, .03f) + Box(.9f, .78f, .17f, .03f)).Color(0xE8202E),
        (Ring(.14f, .05f).Scale(1, .8f, 1.5f).Turn(z: 25).At(.17f, .48f).Mirror()
            + Ball(.08f).At(0, .42f)).Color(0xE8202E)) { size = .92f };

    /// <summary>
    /// Body and grips are joined as clay before Fire, so they take one color as one piece. A button
    /// is pushed .095 from the center, turned by i * 90 and only then moved to the right side;
    /// swapping those steps would scatter the cluster.
    /// </summary>
    Toy Gamepad() => new(
        (Clay.Box(0, .05f, 0, .95f, .42f, .24f, .11f)
            + Clay.Rod((.4f, 0, 0), (.52f, -.32f, .02f), .17f, .13f).Mirror()).Fire().Color(0xF4F6FF),
        (Box(.24f, .08f, .06f, .02f) + Box(.08f, .24f, .06f, .02f)).At(-.3f, .08f, .12f).Color(0x33283D),
        Part.Repeat(4, i => Ball(.05f, .05f, .04f).At(.095f, 0).Turn(z: i * 90).At(.31f, .08f, .12f)
            .Color(new[] { 0xE8202E, 0xFFC914, 0x2C86F5, 0x3CBF4A }[i], LACQUER)),
        (Ball(.085f, .085f, .07f).At(.13f, -.1f, .12f).Color(0x33283D)
            + Box(.26f, .08f, .14f, .03f).At(.32f, .27f).Color(0x7B4BE8)).Mirror());

    /// <summary>
    /// The petals are arranged around the origin first and then moved to the belly, with the
    /// flower's center at z .4, slightly ahead of their .37.
    /// </summary>
    Toy Matryoshka() => new(
        Lathe((0, -.62f), (.3f, -.62f), (.4f, -.4f), (.38f, -.08f), (.25f, .12f), (.28f, .34f), (.2f, .56f), (0, .62f))
            .Paint(p => p.Y < -.02f ? 0xE82050 : 0xFFBE1F, LACQUER),
        Ball(.18f, .19f, .08f).At(0, .34f, .22f).Color(0xFFDDBF), Ball(.14f, .07f, .06f).At(.06f, .47f, .23f).Mirror().Color(0x6B3713),
        Eyes(.07f, .34f, .29f, .025f), Ball(.035f, .02f, .02f).At(0, .24f, .3f).Color(0xE8202E),
        Ball(.1f, .1f, .05f).At(.1f, 0).AroundClock(5).At(0, -.3f, .37f).Color(WHITE) + Ball(.07f).At(0, -.3f, .4f).Color(0xFFD21F));

    /// <summary>
    /// The product is positive when x and y - .14 share a sign, so the upper right and lower left
    /// quarters match: (.1, .3) gives .016 and the first color. The bows are mirrored before At,
    /// around their own knot, and land on the tail's bends at (.12, -.68) and (-.08, -.88) or close
    /// by.
    /// </summary>
    Toy Kite() => new(
        Prism(Outline.Polygon((0, .62f), (.42f, .14f), (0, -.5f), (-.42f, .14f)), .16f, .03f)
            .Paint(p => p.X * (p.Y - .14f) > 0 ? 0xFF6A1F : 0x1FB9A8),
        Tube(.03f, (0, -.48f, 0), (.12f, -.68f, 0), (-.08f, -.88f, 0), (.08f, -1.05f, 0)).Color(WHITE),
        Part.Repeat(2, i => Puff(Outline.Smooth((0, 0), (0, 0), (.14f, .09f), (.14f, -.09f)), .08f).Mirror()
            .At(.1f - i * .16f, -.68f - i * .2f).Color(0xFFD21F)));
}

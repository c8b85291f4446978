/*
 * Builds wearable things and accessories, each as one Toy made of overlapping solids. Flat
 * garments start as a 2D figure or outline that is given depth, round ones are turned or lofted,
 * and soft joined forms are combined as Clay and pass through Fire before they are coloured.
 * Patterns come from Paint functions that pick a colour from a point's position, so their
 * thresholds have to follow any change to the shape they cover. Trims are made slightly larger or
 * deeper than what they sit on, which is what keeps them visible.
 */
namespace Tumblebox.Workshop;

sealed class Clothes : Family
{
    public override string tag => "clothes";

    /// <summary>
    /// Outline points listed twice are the cut corners of sleeves and hem; the neckline's (0, .42)
    /// appears once and dips below the .52 shoulders. The white band reaches |x| &lt; .37, just
    /// past the torso's .36, so it covers the sides without running out along the sleeves.
    /// </summary>
    Toy Shirt() => new(
        Plate(Figure.Fill(Outline.Smooth((-.2f, .52f), (-.2f, .52f), (-.68f, .3f), (-.68f, .3f), (-.56f, .02f), (-.56f, .02f),
            (-.36f, .12f), (-.36f, .12f), (-.36f, -.52f), (-.36f, -.52f),
            (.36f, -.52f),
            (.36f, -.52f),
            (.36f, .12f),
            (.36f, .12f),
            (.56f, .02f),
            (.56f, .02f),
            (.68f, .3f),
            (.68f, .3f),
            (.2f, .52f),
            (.2f, .52f),
            (0, .42f))), .24f, .09f)
            .Paint(p => p.Y is > -.16f and < .02f && Abs(p.X) < .37f ? WHITE : 0x14A0E0, MATT));

    /// <summary>
    /// The band's radius .345 has to exceed the crown's, which is about .32 at that height, or it
    /// would vanish inside.
    /// </summary>
    Toy TopHat() => new(
        Turned(.03f, (.58f, -.34f), (.58f, -.26f)).Color(0x2F2B48, SATIN),
        Turned(.04f, (.33f, -.28f), (.3f, 0), (.36f, .42f)).Color(0x2F2B48, SATIN),
        Cylinder(.345f, .13f, .02f).At(0, -.18f).Color(0xE8202E),
        Cylinder(.3f, .04f, .01f).At(0, -.33f).Color(0xE8202E)) { pose = (15, 0) };

    /// <summary>
    /// Clamping y at -.04 cuts the ball into a dome with a flat base. The visor bends down by
    /// .35x², so its edge at x = .4 drops .056 while the middle stays level.
    /// </summary>
    Toy Cap() => new(
        Ball(.44f, .42f, .44f).Warp(p => p with { Y = Max(p.Y, -.04f) })
            .Paint(p => p.Z > .05f && Abs(p.X) < .26f ? WHITE : 0x2C6BF0, SATIN),
        Ball(.4f, .06f, .44f).Warp(p => p with { Y = p.Y - .35f * p.X * p.X }).At(0, -.01f, .42f).Color(0xE8202E, SATIN),
        Ball(.06f, .04f, .06f).At(0, .42f).Color(0xE8202E),
        Ball(.1f, .1f, .03f).At(0, .17f, .395f).Color(0xE8202E)) { pose = (15, -25) };

    /// <summary>
    /// Operators run left to right, so the ankle hole is cut from toe and heel together. The sole
    /// is drawn as a plan view and laid flat by the 90 degree turn. Laces step forward and down, at
    /// x .02, .15, .28 and y .19, .12, .05, following the slope of the shoe.
    /// </summary>
    Toy Sneaker() => new(
        (Clay.Ball(.3f, -.08f, 0, .42f, .22f, .23f)
            + Clay.Box(-.3f, .06f, 0, .5f, .5f, .42f, .16f) - Clay.Ball(-.3f, .42f, 0, .19f, .26f, .13f)).Fire().Color(0x2FD05A),
        Prism(Outline.Smooth((-.6f, -.2f), (-.5f, .2f), (0, .2f), (.5f, .26f), (.78f, 0), (.5f, -.26f), (0, -.2f),
            (-.5f, -.2f)), .14f, .05f).Turn(x: 90).At(0, -.27f).Color(WHITE),
        Part.Repeat(3, i => Tube(.03f, (.02f + i * .13f, .19f - i * .07f, -.13f), (.02f + i * .13f, .23f - i * .07f, 0),
            (.02f + i * .13f, .19f - i * .07f, .13f))).Color(WHITE),
        Tube(.04f, (-.4f, -.06f, .22f), (-.1f, -.12f, .23f), (.16f, .06f, .2f)).MirrorBack().Color(WHITE)) { pose = (15, -15) };

    /// <summary>
    /// &amp;&amp; binds before ||, so yellow means cuff (y &gt; .3), toe (x &gt; .32) or heel (x +
    /// y &lt; -.4 with x &lt; 0), and it wins over the stripes. White then falls at y .01 to .12,
    /// with partial bands at .27 to .30 below the cuff and -.20 to -.14 above the foot.
    /// </summary>
    Toy Sock() => new(
        (Clay.Rod((-.14f, .46f, 0), (-.12f, -.2f, 0), .2f)
            + Clay.Rod((-.1f, -.32f, 0), (.34f, -.42f, 0), .21f, .19f)).Fire().Scale(1, 1, .85f)
            .Paint(p => p.Y > .3f || p.X > .32f || p.X + p.Y < -.4f && p.X < 0 ? 0xFFD21F : Sin(p.Y * 24) > .2f && p.Y > -.2f
                ? WHITE : 0xFF5E7A, MATT));

    /// <summary>
    /// Only the rim, lens and temple group is mirrored; the bridge already spans x = 0. The lens is
    /// .15 deep against the frame's .12, so it stands .015 proud on both faces.
    /// </summary>
    Toy Sunglasses() => new(
        (Plate(Figure.Rectangle(.32f, 0, .5f, .38f, .16f), .12f, .04f).Color(0xFF3DA0, LACQUER)
            + Prism(Outline.Rectangle(.37f, .26f, .1f), .15f, .02f).At(.32f, 0).Color(0x2A2347, LACQUER)
            + Tube(.045f, (.55f, .08f, 0), (.57f, .06f, -.3f), (.55f, -.06f, -.56f)).Color(0xFF3DA0, LACQUER)).Mirror(),
        Tube(.05f, (-.1f, .04f, 0), (0, .08f, .02f), (.1f, .04f, 0)).Color(0xFF3DA0, LACQUER)) { pose = (15, 15) };

    /// <summary>
    /// Palm and thumb are joined as one 2D figure before Plate, so the rounding follows their
    /// common outline. The star sits at z .15, half the .3 depth, and MirrorBack repeats it on the
    /// other face.
    /// </summary>
    Toy Mitten() => new(
        Plate(Figure.Stroke(.5f, (0, 0), (0, .3f)) + Figure.Stroke(.22f, (.2f, -.04f), (.42f, .2f)), .3f, .13f).Color(0x8B4FE8, MATT),
        Cylinder(.29f, .24f, .08f).Scale(1, 1, .7f).At(0, -.32f).Color(WHITE, MATT),
        Puff(Outline.Star(6, .15f, .05f), .07f).At(0, .18f, .15f).MirrorBack().Color(WHITE)) { size = .98f };

    /// <summary>
    /// Colour depends on x + y, which makes the stripes diagonal. The knot is deeper than the
    /// blade, .26 against .18, and meets its top edge at y .34.
    /// </summary>
    Toy Necktie() => new(
        Prism(Outline.Smooth((-.1f, .34f), (-.1f, .34f), (.1f, .34f), (.1f, .34f), (.26f, -.5f), (.26f, -.5f), (0, -.76f), (0, -.76f),
            (-.26f, -.5f), (-.26f, -.5f)), .18f, .06f)
            .Paint(p => Sin((p.X + p.Y) * 17) > .4f ? 0xFFD21F : 0x1C3FA8, SATIN),
        Prism(Outline.Polygon((-.2f, .62f), (.2f, .62f), (.12f, .34f), (-.12f, .34f)), .26f, .06f).Color(0x1C3FA8, SATIN));

    Toy DiamondRing() => new(
        Ring(.36f, .085f).Scale(1, 1, 1.2f).At(0, -.18f).Color(0xFFC21A, LACQUER),
        Loft(Outline.Circle(1, 8), (.05f, -.2f), (.05f, -.2f), (.3f, .1f), (.3f, .1f), (.19f, .22f), (.19f, .22f)).Crease(10)
            .At(0, .36f).Color(0x5CE8FF, LACQUER),
        Turned(.02f, (.1f, .14f), (.16f, .28f)).Color(0xFFC21A, LACQUER)) { size = .95f };

    /// <summary>
    /// The slant lifts only points above the middle: the top at .25 becomes .31 at x = .135 and .07
    /// at x = -.135, while the base stays flat. Warp must come before At, because once raised by
    /// .34 the whole stick lies above y = 0 and its base would tilt too.
    /// </summary>
    Toy Lipstick() => new(
        Cylinder(.2f, .52f, .04f).At(0, -.42f).Color(0x33283D, LACQUER),
        Cylinder(.175f, .3f, .02f).At(0, -.04f).Color(0xFFC21A, LACQUER),
        Cylinder(.135f, .5f, .06f).Warp(p => p with { Y = p.Y > 0 ? p.Y + p.X * .9f - .06f : p.Y }).At(0, .34f)
            .Color(0xEB1450, LACQUER)) { size = .84f };

    /// <summary>
    /// The canopy radius is 1 at each multiple of 45 degrees and dips to .93 between them, giving
    /// eight scallops, each covered by 6 of the 48 samples.
    /// </summary>
    Toy Umbrella()
    {
        int[] colors = [0xFF4D4D, 0xFFD93B];
        // Atan2 / Tau * 8 runs from -4 to 4, and adding 8 keeps it positive so the int cast rounds
        // down and the index is never negative. The extra .0001 stops a point on a seam from
        // rounding into the previous panel. Angle 0 gives 8, colour 0; both -π and π give even
        // numbers, so the colours agree where the angle wraps.
        return new(
            Loft(Outline.Polar(a => 1 - .07f * Pow(Abs(Sin(4 * a)), 2), 48), (.72f, .12f), (.72f, .12f), (.6f, .34f), (.34f, .54f),
                (0, .6f)).Paint(p => colors[(int)(Atan2(p.X, p.Z) / Tau * 8 + 8.0001f) % 2]),
            Tube(.04f, (0, .74f, 0), (0, -.5f, 0), (.04f, -.68f, 0), (.18f, -.7f, 0), (.22f, -.56f, 0))
                .Color(0x7B3F1A)) { pose = (10, 0) };
    }

    /// <summary>
    /// Depths grow outward, .36 for the bag, .42 for the flap and .48 for the clasp, so each layer
    /// shows .03 beyond the last on front and back.
    /// </summary>
    Toy Handbag() => new(
        Clay.Box(0, -.18f, 0, .92f, .6f, .36f, .12f).Fire().Color(0xC0266E, LACQUER),
        Prism(Outline.Smooth((-.46f, .12f), (-.46f, .12f), (.46f, .12f), (.46f, .12f), (.36f, -.14f), (0, -.24f),
            (-.36f, -.14f)), .42f, .05f).Color(0xE84C92, LACQUER),
        Coin(.075f, .48f, .02f).At(0, -.16f).Color(0xFFC21A, LACQUER),
        Tube(.045f, (-.3f, .1f, 0), (-.24f, .5f, 0), (.24f, .5f, 0), (.3f, .1f, 0)).Color(0xFFC21A, LACQUER));

    /// <summary>
    /// The dial is .2 deep inside a .18 case, so it shows .01 proud, and the hands at z .11 rest
    /// partly sunk in it. Scaling the strap by 2.3 in x widens the round tube to a band without
    /// moving it, since its path lies at x = 0.
    /// </summary>
    Toy Wristwatch() => new(
        Coin(.34f, .18f, .05f).Color(0xFFC21A, LACQUER),
        Coin(.27f, .2f, .01f).Color(0xFFFBF0),
        (Tube(.025f, (0, 0, .11f), (0, .19f, .11f)) + Tube(.025f, (0, 0, .11f), (.13f, -.05f, .11f))).Color(0x33283D),
        Tube(.065f, (0, -.82f, -.34f), (0, -.45f, -.07f), (0, 0, -.03f), (0, .45f, -.07f), (0, .82f, -.34f)).Scale(2.3f, 1, 1)
            .Color(0x1F9C8A, SATIN),
        Cylinder(.05f, .08f, .01f).Turn(z: 90).At(.36f, 0).Color(0xFFC21A));

    /// <summary>
    /// The shaft's rounded end would rise to .5 + .25 = .75; Min cuts it flat at .56, where the red
    /// rim and dark opening cover it.
    /// </summary>
    Toy RainBoot() => new(
        (Clay.Rod((-.16f, .5f, 0), (-.16f, -.3f, 0), .25f, .22f)
            + Clay.Ball(.16f, -.36f, 0, .36f, .2f, .22f)).Fire().Warp(p => p with { Y = Min(p.Y, .56f) }).Color(0xFFD400, LACQUER),
        Ring(.24f, .045f).Turn(x: 90).At(-.16f, .54f).Color(0xE8202E) + Ball(.2f, .05f, .2f).At(-.16f, .56f).Color(0x7A5A00),
        Prism(Outline.Smooth((-.42f, 0), (-.3f, .22f), (.2f, .23f), (.54f, .1f), (.54f, -.1f), (.2f, -.23f), (-.3f, -.22f)), .12f, .04f)
            .Turn(x: 90).At(0, -.53f).Color(0xE8202E)) { pose = (5, -20) };

    /// <summary>
    /// Only the right wing is outlined. Paint runs after Mirror and uses absolute values, so one
    /// test at (.24, 0) gives two dots and one at (.46, .15) gives four on each face.
    /// </summary>
    Toy BowTie() => new(
        Puff(Outline.Smooth((0, .06f), (0, .06f), (.5f, .34f), (.62f, .2f), (.58f, 0), (.62f, -.2f), (.5f, -.34f), (0, -.06f),
            (0, -.06f)), .3f).Mirror().Paint(p => new Vector2(Abs(p.X) - .24f, Abs(p.Y))
            .Length() < .065f || new Vector2(Abs(p.X) - .46f, Abs(p.Y) - .15f).Length() < .06f ? WHITE : 0xFF2E55),
        Box(.2f, .26f, .32f, .08f).Color(0xD10F38)) { size = .95f };

    Toy HighHeel() => new(
        Prism(Outline.Smooth((.66f, -.44f), (.66f, -.36f), (.4f, -.2f), (.06f, 0), (-.24f, .3f), (-.42f, .42f), (-.5f, .3f),
            (-.42f, .08f), (-.14f, -.14f), (.16f, -.4f), (.4f, -.47f)), .34f, .1f).Color(0xE01E9A, LACQUER),
        Tube((-.42f, .16f, 0, .1f), (-.42f, -.15f, 0, .05f), (-.42f, -.44f, 0, .045f)).Color(0xE01E9A, LACQUER),
        Ball(.09f, .09f, .16f).At(.46f, -.22f).Color(0xFFE14D, LACQUER)) { pose = (10, -20) };

    /// <summary>
    /// Nine folds share 54 samples, six each, and swing the hem radius by 5 percent around .62. The
    /// belt at y .1 hides the joint between skirt and bodice.
    /// </summary>
    Toy Dress() => new(
        Loft(Outline.Polar(a => 1 + .05f * Cos(9 * a), 54), (.62f, -.62f), (.62f, -.62f), (.4f, -.2f), (.22f, .1f), (.22f, .1f))
            .Scale(1, 1, .6f).Color(0xB58BFF, SATIN),
        Plate(Figure.Fill(Outline.Smooth((-.2f, .08f), (-.2f, .08f), (.2f, .08f), (.2f, .08f), (.27f, .44f), (.14f, .54f), (0, .36f),
            (-.14f, .54f), (-.27f, .44f))), .26f, .08f).Color(0xB58BFF, SATIN),
        Cylinder(.24f, .1f, .03f).Scale(1, 1, .65f).At(0, .1f).Color(0xFFD21F)) { size = .98f };

    /// <summary>
    /// The four holes are subtracted from the 2D figure before it gets thickness, so they go right
    /// through. The rim's .42 + .08 matches the disc's radius of .5.
    /// </summary>
    Toy Button() => new(
        Plate(Figure.Disc(0, 0, .5f) - Figure.Disc(.13f, .13f, .07f) - Figure.Disc(-.13f, .13f, .07f) - Figure.Disc(.13f, -.13f, .07f)
            - Figure.Disc(-.13f, -.13f, .07f), .15f, .05f).Color(0xFF7FC2, LACQUER),
        Ring(.42f, .08f).Color(0xF0409A, LACQUER)) { size = .86f };
}

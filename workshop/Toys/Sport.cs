/*
 * Builds sports gear from simple solids, in a space where x points right, y up and z to the front.
 * Calls in a chain work from left to right, so a Paint function tests the coordinates that the
 * earlier Turn, At or Warp steps have left. ToyShop creates the class by reflection and reads its
 * inherited toys, so nothing here calls the toy methods by name. PATCHES serves the football, and
 * OnBall the seams of the basketball and the tennis ball.
 */
namespace Tumblebox.Workshop;

sealed class Sport : Family
{
    /// <summary>The twelve corners of an icosahedron: where a football has its dark patches.</summary>
    static readonly Vector3[] PATCHES = [.. from a in new[] { -1f, 1 } from b in new[] { -1.618f, 1.618f } from turn in Enumerable.Range(0, 3)
                                              select Vector3.Normalize(turn == 0 ? new(0, a, b) : turn == 1 ? new Vector3(a, b, 0) : new(b, 0, a))];

    public override string tag => "sport";

    /// <summary>A seam around a ball, through the directions that the curve gives.</summary>
    static Part OnBall(float radius, float thickness, Func<float, Vector3> curve) => Loop(thickness,
        [.. Enumerable.Range(0, 24).Select(i => radius * Vector3.Normalize(curve(i * Tau / 24))).Select(p => (p.X, p.Y, p.Z))]);

    /// <summary>
    /// A point is dark when it lies within about 22 degrees of one of the twelve directions,
    /// because the cosine of that angle is .925. Neighbouring directions are 63 degrees apart, so
    /// the patches stay separate; with a limit below about .85 they would run together.
    /// </summary>
    Toy Football() => new(Ball(.5f).Paint(p => PATCHES.Max(c => Vector3.Dot(c, Vector3.Normalize(p))) > .925f ? 0x2D2A40 : WHITE));

    /// <summary>
    /// The curve for the side seam need not lie on the ball, since OnBall brings it to the radius:
    /// at angle 0 it gives (.62, 0, 1), which becomes about (.26, 0, .425). Mirror adds the seam on
    /// the side of negative x.
    /// </summary>
    Toy Basketball() => new(
        Ball(.5f).Color(0xE8641B, MATT),
        (Ring(.5f, .022f) + Ring(.5f, .022f).Turn(y: 90) + OnBall(.5f, .022f, a => new(.62f, 1.1f * Sin(a), Cos(a))).Mirror()).Color(0x33203A, MATT));

    /// <summary>
    /// The seam is one closed line that swings twice to the front and twice to the back, as z
    /// follows the doubled angle. At 0 degrees the direction is (1.35, 0, 0), at 45 about (.46,
    /// .46, 1) and at 90 (0, 1.35, 0). Its radius is .005 less than the ball's, which beds it in
    /// the surface.
    /// </summary>
    Toy TennisBall() => new(
        Ball(.42f).Color(0xD4F02C, MATT),
        OnBall(.415f, .028f, a => new(Cos(a) + .35f * Cos(3 * a), Sin(a) - .35f * Sin(3 * a), Sin(2 * a))).Color(WHITE, MATT)) { size = .82f };

    Toy RugbyBall() => new(
        Ball(.62f, .38f, .38f).Paint(p => Abs(p.X) is > .36f and < .46f ? WHITE : 0x8C3B1B, SATIN),
        Box(.42f, .04f, .04f, .015f).At(0, .375f).Color(WHITE)
            + Part.Repeat(4, i => Box(.04f, .04f, .15f, .015f).At(-.15f + i * .1f, .385f)).Color(WHITE)) { pose = (35, 0) };

    Toy TennisRacket() => new(
        Loop(.06f, (0, -.05f, 0), (.24f, .12f, 0), (.34f, .46f, 0), (.2f, .78f, 0), (0, .85f, 0), (-.2f, .78f, 0), (-.34f, .46f, 0),
            (-.24f, .12f, 0)).Color(0x16B86A, LACQUER),
        (Part.Repeat(4, i => Tube(.018f, (-.2f + i * .13f, .08f, 0), (-.2f + i * .13f, .82f, 0)))
            + Part.Repeat(5, i => Tube(.018f, (-.3f, .16f + i * .14f, 0), (.3f, .16f + i * .14f, 0)))).Color(WHITE),
        Tube((0, -.05f, 0, .07f), (0, -.25f, 0, .07f)).Color(0x16B86A)
            + Tube(.09f, (0, -.3f, 0), (0, -.72f, 0)).Color(0x33283D, SATIN));

    Toy Paddle() => new(
        Coin(.42f, .17f, .05f).At(0, .25f).Paint(p => p.Z > 0 ? 0xE8202E : 0x2D2A40, SATIN),
        Box(.17f, .46f, .17f, .05f).At(0, -.36f).Color(0xE8AE6A, SATIN),
        Ball(.11f).At(.42f, -.3f).Color(WHITE) + Tube(.03f, (.1f, -.3f, 0), (.4f, -.3f, 0)).Color(WHITE)) { size = .96f };

    /// <summary>
    /// The plates meet without a gap: the large one reaches from x .32 to .52, the small one from
    /// .52 to .68. Mirror then copies both to the other end of the bar.
    /// </summary>
    Toy Dumbbell() => new(
        Tube(.08f, (-.5f, 0, 0), (.5f, 0, 0)).Color(SILVER, LACQUER),
        (Prism(Outline.Circle(.34f, 8), .2f, .05f).Turn(y: 90).At(.42f, 0)
            + Prism(Outline.Circle(.24f, 8), .16f, .04f).Turn(y: 90).At(.6f, 0)).Mirror().Color(0x5A4BE0, SATIN));

    Toy BoxingGlove() => new(
        (Clay.Ball(0, .16f, 0, .4f, .42f, .32f)
            + Clay.Box(0, -.25f, 0, .44f, .4f, .4f, .14f)
            + Clay.Rod((.34f, -.1f, .12f), (.36f, .2f, .2f), .14f)).Fire().Color(0x1F62EE, LACQUER),
        Turned(.05f, (.26f, -.56f), (.27f, -.32f)).Scale(1, 1, .9f).Color(WHITE),
        Box(.2f, .05f, .04f, .015f).At(0, -.44f, .25f).Color(0x1F62EE));

    /// <summary>
    /// The deck is bent up beyond x .5 while it still lies in the xy plane, and then turned so that
    /// z becomes height. Paint repeats the bend formula to find the upper side: at x .7 the lift is
    /// .07, the top lies at .12 and the limit at .095. Change the two formulas together, or the
    /// colours no longer follow the curve.
    /// </summary>
    Toy Skateboard() => new(
        Prism(Outline.Smooth((-.78f, 0), (-.68f, .2f), (0, .24f), (.68f, .2f), (.78f, 0), (.68f, -.2f), (0, -.24f),
            (-.68f, -.2f)), .1f, .03f).Warp(p => p with { Z = p.Z + .35f * Max(0, Abs(p.X) - .5f) }).Turn(x: -90)
            .Paint(p => p.Y > .025f + .35f * Max(0, Abs(p.X) - .5f) ? 0xFF5CC8 : 0x3AD0D8),
        Part.Group(new[] { -.42f, .42f }.Select(x => Tube(.05f, (x, -.12f, -.2f), (x, -.12f, .2f)).Color(SILVER)
            + Cylinder(.12f, .13f, .03f).Turn(x: 90).At(x, -.15f, .2f).MirrorBack().Color(0xFFD21F)))) { pose = (35, -15) };

    Toy Whistle() => new(
        Cylinder(.3f, .3f, .04f).Turn(x: 90).Color(0x1FA8F0, LACQUER),
        Box(.66f, .2f, .28f, .04f).At(.34f, .18f).Color(0x1FA8F0, LACQUER),
        Box(.14f, .06f, .2f, .01f).At(.16f, .28f).Color(0x12305E),
        Coin(.15f, .33f, .02f).Color(0xFFD21F),
        Ring(.1f, .035f).At(-.34f, .16f).Color(SILVER, LACQUER)) { size = .92f };

    Toy Medal() => new(
        Coin(.36f, .16f, .04f).At(0, -.26f).Color(0xFFB514, LACQUER),
        Puff(Outline.Star(5, .24f, .11f), .1f).At(0, -.26f, .08f).MirrorBack().Color(0xFFE88A, LACQUER),
        Box(.2f, .78f, .1f, .03f).Turn(z: 24).At(.19f, .4f, .03f).Color(0x2C6BF0)
            + Box(.2f, .78f, .1f, .03f).Turn(z: -24).At(-.19f, .4f, -.03f).Color(0xE8202E));

    /// <summary>
    /// The profile climbs the outside to the rim at (.4, .62) and comes back down the inside to (0,
    /// .2), which makes the cup hollow. The rim point stands twice to give a sharp edge.
    /// </summary>
    Toy Trophy() => new(
        Lathe((0, -.1f), (.08f, -.1f), (.26f, .06f), (.38f, .36f), (.4f, .62f), (.4f, .62f), (.32f, .6f), (.24f, .3f), (0, .2f))
            .Color(0xFFC21A, LACQUER),
        Tube(.05f, (.34f, .52f, 0), (.6f, .5f, 0), (.56f, .2f, 0), (.26f, .1f, 0)).Mirror().Color(0xFFC21A, LACQUER),
        Turned(.02f, (.2f, -.36f), (.07f, -.28f), (.08f, -.06f)).Color(0xFFC21A, LACQUER),
        Box(.5f, .22f, .5f, .04f).At(0, -.46f).Color(0x4A2A7A),
        Puff(Outline.Star(5, .15f, .07f), .08f).At(0, .36f, .36f).MirrorBack().Color(0xE8202E));

    /// <summary>
    /// In the pattern "and" binds before "or", so there are two red bands with white between them,
    /// for example at y .28.
    /// </summary>
    Toy BowlingPin() => new(
        Lathe((0, -.7f), (.17f, -.7f), (.25f, -.42f), (.29f, -.2f), (.22f, .1f), (.12f, .32f), (.13f, .5f), (.15f, .62f), (0, .76f))
            .Paint(p => p.Y is > .18f and < .25f or > .31f and < .38f ? 0xE8202E : WHITE));

    /// <summary>
    /// Heights are stacked by small steps: the ball ends at z .45, the white disc at .47, and the
    /// rings of the digit are centred at .475.
    /// </summary>
    Toy EightBall() => new(
        Ball(.45f).Color(0x25213A, LACQUER),
        (Ball(.24f, .24f, .05f).At(0, 0, .42f).Color(WHITE)
            + (Ring(.055f, .024f).At(0, .065f) + Ring(.065f, .026f).At(0, -.065f)).At(0, 0, .475f).Color(0x25213A)),
        Ball(.24f, .24f, .05f).At(0, 0, -.42f).Color(WHITE),
        Ball(.2f, .05f, .2f).At(0, .43f).Color(WHITE),
        Ball(.2f, .05f, .2f).At(0, -.43f).Color(WHITE)) { size = .86f };

    Toy RollerSkate() => new(
        (Clay.Box(-.18f, .2f, 0, .42f, .72f, .36f, .14f) + Clay.Ball(.24f, -.04f, 0, .34f, .2f, .19f)).Fire().Color(0xFFFBF4),
        Box(.9f, .1f, .34f, .04f).At(.06f, -.22f).Color(0xFF5CA8),
        Part.Repeat(3, i => Tube(.03f, (.02f, .1f + i * .14f, -.14f), (.07f, .1f + i * .14f, 0), (.02f, .1f + i * .14f, .14f)))
            .Color(0xFF5CA8),
        Cylinder(.2f, .08f, .03f).At(-.18f, .56f).Color(0xFF5CA8),
        Part.Repeat(2, i => Cylinder(.13f, .12f, .03f).Turn(x: 90).At(-.22f + i * .54f, -.36f, .15f)).MirrorBack().Color(0x19C6B4));

    /// <summary>
    /// Nine feathers at 40 degrees fill the circle. Each is tilted and moved out to z .26 before
    /// the turn about y; with that turn ahead of the move, they would all stand in one place.
    /// </summary>
    Toy Shuttlecock() => new(
        Ball(.2f).At(0, -.42f).Color(0xE8202E),
        Cylinder(.2f, .08f, .02f).At(0, -.34f).Color(WHITE),
        Part.Repeat(9, i => Puff(Outline.Smooth((0, -.4f), (.06f, -.1f), (.15f, .3f), (0, .42f), (-.15f, .3f), (-.06f, -.1f)), .06f)
            .Turn(x: 20).At(0, .08f, .26f).Turn(y: i * 40)).Color(0xFFFDF6, SATIN),
        Ring(.25f, .022f).Turn(x: 90).At(0, .02f).Color(0xE8202E)) { size = .96f };
}

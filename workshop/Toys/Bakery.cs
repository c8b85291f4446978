/*
 * Models the baked goods of the toy set, one method to a toy. Flat shapes are drawn as outlines
 * and given a thickness, round ones are turned or lofted from a profile, and dough ropes are tubes
 * along a list of points. Icing, salt and crumbs are separate pieces placed slightly proud of the
 * surface, or they would be hidden in it. Local functions hold the shapes that a toy repeats.
 */
namespace Tumblebox.Workshop;

sealed class Bakery : Family
{
    const int DOUGH = 0xFFE3B0;

    public override string tag => "bakery";

    Toy Bread() => new(
        Clay.Box(0, 0, 0, 1.15f, .5f, .52f, .22f).Fire(.9f).Color(0xC9772B, SATIN),
        Part.Repeat(4, i => Ball(.075f, .28f, .285f).Turn(z: 20).At(-.36f + i * .24f, .02f)).Color(DOUGH, MATT));

    /// <summary>
    /// Two rolls lie in the same place and the thicker one shows. The light one shrinks from 1.07
    /// to .9 within each layer, so the dark one at .97 appears in about the last sixth of it.
    /// </summary>
    Toy Croissant()
    {
        // Odd, so that one point falls exactly on the thick middle.
        const int POINTS = 57;
        // In radians, so the ends bend slightly past a half circle.
        const float HALF_TURN = 1.62f;
        // Rolled dough: each layer ends in an edge, and what lies between two of them is baked darker.
        return new(
            Roll(static _ => .97f).Color(0xB5641E, SATIN),
            Roll(static share => .9f + .17f * (1 - MathF.Pow(Abs(share) * 3.5f % 1, 3))).Color(0xF0A845, SATIN)) { size = 1.05f };

        static Part Roll(Func<float, float> layer) => Tube([.. Enumerable.Range(0, POINTS).Select(i =>
        {
            // Runs from -1 at one tip through 0 in the middle to 1 at the other.
            var share = i * 2f / (POINTS - 1) - 1;
            var (sin, cos) = SinCos(share * HALF_TURN);
            // Gives .28 in the middle and about .08 at the tips. The factor 1.5 keeps the angle
            // below a quarter turn; past that the cosine is negative and Pow returns NaN.
            var thickness = .05f + .23f * MathF.Pow(Cos(share * 1.5f), .8f);
            return (sin * .5f, cos * .5f - .25f, 0f, thickness * layer(share));
        })]);
    }

    /// <summary>
    /// Where the strands cross, one is at z .06 and the other at -.06, so they pass over each
    /// other.
    /// </summary>
    Toy Pretzel() => new(
        Tube(.085f, (.42f, -.3f, .02f), (.1f, -.02f, .06f), (-.2f, .2f, 0), (-.5f, .34f, 0), (-.56f, -.02f, 0), (-.3f, -.36f, 0), (0, -.42f, 0),
            (.3f, -.36f, 0),
            (.56f, -.02f, 0),
            (.5f, .34f, 0),
            (.2f, .2f, 0),
            (-.1f, -.02f, -.06f),
            (-.42f, -.3f, -.02f)).Turn(z: 180).Color(0x9C4F1B),
        Part.Repeat(9, i => Box(.05f, .05f, .05f, .012f).Turn(z: i * 33).At(.5f * Cos(i * .39f), .36f * Sin(i * .39f) + .02f, .08f))
            .Color(WHITE));

    /// <summary>
    /// The 56 points give four to each of the 14 pleats, enough to catch crest and trough.
    /// </summary>
    Toy Cupcake() => new(
        Loft(Outline.Polar(a => 1 + .05f * Cos(14 * a), 56), (.3f, -.5f), (.3f, -.5f), (.43f, -.03f), (.43f, -.03f))
            .Color(0x19BDB0, SATIN),
        Ring(.3f, .16f).Turn(x: 90).At(0, .04f).Color(0xFFF0DC, SATIN),
        Ring(.2f, .14f).Turn(x: 90).At(0, .2f).Color(0xFFF0DC, SATIN),
        Lathe((0, .1f), (.25f, .15f), (.2f, .35f), (.05f, .5f), (0, .52f)).Color(0xFFF0DC, SATIN),
        Ball(.11f).At(0, .55f).Color(RED, LACQUER));

    /// <summary>
    /// Turning by 137.5 degrees while the distance grows with the root of i spreads the chips
    /// evenly. The last is .49 out, inside the edge at .52.
    /// </summary>
    Toy Cookie() => new(
        Coin(.52f, .17f, .07f).Color(0xE0A45A, MATT),
        Part.Repeat(8, i => Ball(.085f, .075f, .06f).At(.12f + .14f * Sqrt(i), 0, .08f).Turn(z: i * 137.5f)).MirrorBack()
            .Color(0x4B2512)) { size = .95f };

    Toy CakeSlice()
    {
        var wedge = Outline.Polygon((-.62f, 0), (.5f, -.36f), (.5f, .36f));
        // The wedge is drawn upright and laid flat by the turn. Growing comes first and leaves the
        // third axis alone, so it changes the footprint but not the height.
        Part Layer(float y, float height, int color, float grow = 1) => Prism(wedge, height, .03f).Scale(grow, grow, 1).Turn(x: -90)
            .At(0, y).Color(color, SATIN);
        return new(
            Layer(-.28f, .2f, 0xFFE08A),
            Layer(-.13f, .12f, 0xFF5C86, .97f),
            Layer(.02f, .2f, 0xFFE08A),
            Layer(.18f, .14f, 0xFFF6EC, 1.04f),
            Box(.1f, .62f, .78f, .05f).At(.49f, -.05f).Color(0xFFF6EC, SATIN),
            Lathe((0, -.15f), (.07f, -.12f), (.14f, .02f), (.08f, .1f), (0, .11f)).Turn(x: 180).At(.22f, .34f)
                .Color(0xF5264A, LACQUER));
    }

    /// <summary>
    /// The strokes merge into one figure before it gets its thickness. The icing lies at z .1, the
    /// front face, and is repeated on the back.
    /// </summary>
    Toy Gingerbread() => new(
        Plate(Figure.Disc(0, .42f, .25f) + Figure.Stroke(.24f, (-.42f, .1f), (.42f, .1f)) + Figure.Stroke(.3f, (0, .2f), (0, -.12f))
            + Figure.Stroke(.25f, (0, -.1f), (-.24f, -.56f)) + Figure.Stroke(.25f, (0, -.1f), (.24f, -.56f)), .2f, .06f).Color(0xB5651D, MATT),
        Part.Group([
            Ball(.035f).At(.09f, .47f, .1f).Mirror(),
            Tube(.022f, (-.1f, .355f, .09f), (0, .32f, .11f), (.1f, .355f, .09f)),
            Ball(.05f).At(0, .12f, .1f),
            Ball(.05f).At(0, -.06f, .1f),
            Tube(.028f, (-.46f, .2f, .1f), (-.4f, .1f, .11f), (-.46f, 0, .1f)).Mirror(),
            Tube(.028f, (.1f, -.5f, .1f), (.22f, -.44f, .11f), (.34f, -.5f, .1f)).Mirror()]).MirrorBack().Color(WHITE));

    Toy Waffle()
    {
        // Cuts each bar to the chord of a circle of radius .5: at x .3 it is .8 long. Beyond .5
        // the root would be NaN.
        Part Bar(float x) => Box(.08f, 2 * Sqrt(.25f - x * x), .2f, .03f).At(x, 0);
        var bars = Bar(.1f).Mirror() + Bar(.3f).Mirror();
        return new(
            Coin(.52f, .1f).Color(0xC97F2C, SATIN),
            (bars + bars.Turn(z: 90) + Ring(.5f, .06f).Scale(1, 1, 1.5f)).Color(0xF0B65A, SATIN),
            Box(.24f, .24f, .12f, .05f).Turn(z: 20).At(.02f, .03f, .14f).Color(0xFFEE7A, LACQUER)) { size = .95f };
    }

    Toy Toast()
    {
        // The lower corners are listed twice to stay sharp, while the top is rounded.
        var slice = Outline.Smooth((-.38f, -.46f), (-.38f, -.46f), (.38f, -.46f), (.38f, -.46f), (.4f, .1f), (.5f, .3f), (.3f, .46f),
            (-.3f, .46f), (-.5f, .3f), (-.4f, .1f));
        // The crumb is thicker than the crust, .2 against .18, so it stands out on both faces, and
        // its smaller outline leaves the crust as a rim.
        return new(
            Prism(slice, .18f, .04f).Color(0xB86A24, SATIN),
            Prism(slice, .2f, .03f).Scale(.86f, .87f, 1).Color(0xFFDF9E, MATT),
            Puff(Outline.Polar(a => .27f + .045f * Sin(5 * a), 30), .1f).At(0, 0, .1f).MirrorBack().Color(0x8C1FC4, LACQUER));
    }

    /// <summary>
    /// Candles and flames share z .12 and Around(3), which keeps each flame above its candle.
    /// </summary>
    Toy BirthdayCake() => new(
        Cylinder(.56f, .34f, .06f).At(0, -.3f).Color(0xFF8FC4, SATIN),
        Cylinder(.38f, .3f, .06f).At(0, .02f).Color(0xFFF4E2, SATIN),
        Ball(.085f).At(0, -.12f, .5f).Around(10).Color(WHITE, SATIN),
        // Iced below, too: on its head it would be any pink disc.
        Cylinder(.4f, .04f, .01f).At(0, -.46f).Color(0xFFF4E2, SATIN),
        Cylinder(.065f, .02f, .005f).At(0, -.476f, .3f).Around(7).Color(0xFF4F7E),
        Ball(.065f).At(0, .17f, .33f).Around(7).Color(0xFF4F7E),
        Tube(.04f, (0, .1f, .12f), (0, .42f, .12f)).Around(3).Color(0x31A8FF),
        Ball(.045f, .08f, .045f).At(0, .52f, .12f).Around(3).Color(0xFFB01F, LACQUER)) { size = 1.02f };
}

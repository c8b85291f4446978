namespace Tumblebox.Workshop;

/// <summary>The cabin of a frog who is a captain, and can't sleep either. Its bed is a boat.</summary>
static partial class Dioramas
{
    static readonly Interior CABIN = new("Cabin", 18, 2.5f, [
        new("planks", 452, 1220, [(0xFFB26B, 0xFFC88E), (0x8FD8E8, 0xB4E8F2), (0xC3B2FF, 0xD9CEFF)], Planks, isStill: true),
        new("porthole", -182, 1270, [(0xFFC62E, 0xE8402F), (0xF25C9A, 0xFFFFFF), (0x2FB8A8, 0xFFE06A)], Porthole),
        new("keepsakes", 345, 1460, [(0xC8743A, 0xE8A060), (0x2C86F5, 0x7CB8FF), (0xE8402F, 0xFF9A7A)], Keepsakes),
        new("pennants", 35, 1530, [(0xE8402F, 0xFFFFFF), (0x2C86F5, 0xFFD436), (0xF25CB4, 0x7CE0C8)], Pennants),
        new("boat", -154, 690, [(0xE8402F, 0xFFFFFF), (0x2C86F5, 0xFFD436), (0x2FB8A8, 0xFFC2DC)], BoatBed, isStill: true),
        new("quilt", 202, 850, [(0x35A8F5, 0xFFFFFF), (0xFFC21A, 0xFF8A4A), (0xB07CF5, 0xFFB3D4)], Quilt),
        new("barrel", 371, 1010, [(0xC8743A, 0xFFD436), (0x8A5CE8, 0x7CE0C8), (0x35A85A, 0xFF9A2E)], Barrel, isStill: true),
        new("wheel", -380, 640, [(0xB4602A, 0xFFD436), (0xE8402F, 0xFFFFFF), (0x2C5CD8, 0xFF9ACB)], Helm),
        new("chest", 382, 658, [(0xA8542A, 0xFFC62E), (0x7C4CE0, 0xFF9ACB), (0x1FA08A, 0xFFE06A)], Chest),
        new("compass", -20, 520, [(0x2C6CE0, 0xFFF3DC), (0xE8503F, 0xFFE0A0), (0x2FA88A, 0xE8FFD0)], Compass),
    ], Deck, isAsleep => [Sea(), RestlessCaptain(isAsleep), .. Helper("penguin")]);

    static Part Deck() => Part.Repeat(13, i => Box(.86f, .3f, 34, .05f).At(-5.2f + i * .87f, -.15f, 13.6f)
        .Color(i % 3 == 0 ? 0xD89A64 : i % 3 == 1 ? 0xCE8C54 : 0xE2A874, SATIN));

    /// <summary>Through the porthole: a calm night, and a whale that is up, too.</summary>
    static Part Sea() => Coin(1.6f, .1f, .02f).Blend(p => Mix(0x4456D0, 0x1E2A86, p.Y * .3f + .5f), SATIN).At(-3.2f, 6.5f, -2.8f)
        + (Ball(.4f, .4f, .06f).Color(0xFFF0A0, LACQUER) + Part.Group(new[] { (-1.3f, .2f), (-.9f, -.5f), (.6f, .1f), (-.4f, .4f) }.Select(s => Puff(Outline.Star(5, .11f, .05f), .06f)
            .At(s.Item1, s.Item2, .02f))).Color(0xFFF6C9, LACQUER)).At(-2.7f, 7.1f, -2.7f)
        + Part.Repeat(7, i => Ball(.36f, .3f, .1f).At(-4.3f + i * .37f, 5.78f + i % 2 * .06f, -2.66f)).Color(0x35A8F5, LACQUER)
        + Ball(.62f, .4f, .14f).At(-3.6f, 5.98f, -2.72f).Color(0x7C8CF0, LACQUER) + Ball(.07f, .08f, .05f).At(-3.85f, 6.08f, -2.56f).Color(BLACK, LACQUER)
        + Box(2.2f, .55f, .12f, .05f).At(-3.2f, 5.35f, -2.68f).Color(0x2C86E0, LACQUER);

    static Part[] Planks(int main, int accent) =>
    [
        Part.Repeat(20, i => Box(11.6f, .96f, .24f, .05f).At(0, .5f + i, -3).Color(i % 2 == 0 ? main : accent, SATIN))
            + Box(11.6f, .5f, .5f, .1f).At(0, .25f, -2.85f).Color(Mix(main, 0xFFFFFF, .7f), SATIN),
        Part.Repeat(40, i => Ball(.07f, .07f, .05f).At(-4.7f + i % 2 * 9.4f, .5f + i / 2, -2.87f)).Color(Mix(main, 0xFFFFFF, .6f), LACQUER),
    ];

    static Part[] Porthole(int main, int accent) =>
    [
        Ring(1.72f, .26f).At(-3.2f, 6.5f, -2.55f).Color(main, LACQUER)
            + Part.Repeat(8, i => Ball(.15f).At(-3.2f + 1.72f * Cos((i + .5f) * Tau / 8), 6.5f + 1.72f * Sin((i + .5f) * Tau / 8), -2.3f)).Color(accent, LACQUER)
            + (Box(.5f, .7f, .3f, .1f).At(-5.1f, 6.5f, -2.6f) + Cylinder(.12f, 1, .04f).At(-5.1f, 6.5f, -2.4f)).Color(accent, LACQUER),
    ];

    static Part[] Keepsakes(int main, int accent)
    {
        Part Board(float y) => Box(3.1f, .2f, 1, .06f).At(3.55f, y, -2.3f).Color(main, LACQUER) + Tube(.06f, (2.1f, y + .5f, -1.86f), (5, y + .5f, -1.86f)).Color(accent, SATIN)
            + (Tube(.06f, (2.1f, y, -1.86f), (2.1f, y + .5f, -1.86f)) + Tube(.06f, (5, y, -1.86f), (5, y + .5f, -1.86f))).Color(accent, SATIN);
        return [Board(5.4f) + Board(7.5f), Scenery.Stand("lighthouse", 1.5f, 2.8f, 5.5f, -2.2f, 0), Scenery.Stand("seashell", 1.05f, 4.2f, 5.5f, -2.2f, 0),
            Scenery.Stand("sailboat", 1.4f, 2.9f, 7.6f, -2.2f, 0), Scenery.Stand("globe", 1.2f, 4.3f, 7.6f, -2.2f, 0)];
    }

    static Part[] Pennants(int main, int accent)
    {
        static (float x, float y) At(float t) => (-1.15f + t * 3, 9.05f - 1.9f * t * (1 - t));
        return
        [
            Tube(.04f, [.. Enumerable.Range(0, 9).Select(i => (At(i / 8f).x, At(i / 8f).y, -2.2f))]).Color(0xFFFFFF, SATIN) + (Ball(.12f).At(-1.15f, 9.05f, -2.2f) + Ball(.12f).At(1.85f, 9.05f, -2.2f)).Color(accent, LACQUER)
                + Part.Repeat(5, i => Prism(Outline.Polygon((-.27f, 0), (.27f, 0), (0, -.72f)), .12f, .03f).At(At((i + .5f) / 5).x, At((i + .5f) / 5).y, -2.18f).Color(i % 2 == 0 ? main : accent, SATIN)),
        ];
    }

    /// <summary>Its stern is the head of the bed.</summary>
    static Part[] BoatBed(int main, int accent) =>
    [
        Prism(Outline.Smooth((-2.1f, 0), (-2.1f, 0), (2.1f, 0), (2.1f, 0), (2.45f, 2.6f), (1.6f, 3.6f), (0, 3.95f), (-1.6f, 3.6f), (-2.45f, 2.6f)), .5f, .14f).At(.2f, .2f, -2.2f).Color(main, LACQUER)
            + Prism(Outline.Smooth((-1.65f, 0), (-1.65f, 0), (1.65f, 0), (1.65f, 0), (1.95f, 2.5f), (1.25f, 3.2f), (0, 3.5f), (-1.25f, 3.2f), (-1.95f, 2.5f)), .6f, .1f).At(.2f, .2f, -2.2f).Color(accent, SATIN),
        Prism(Outline.Polygon((-2.6f, 1.55f), (-1.9f, 0), (1.9f, 0), (2.6f, 1.55f)), .5f, .12f).At(.2f, .12f, 3).Color(main, LACQUER)
            + Tube(.17f, (-2.65f, 1.7f, 3.05f), (0, 1.62f, 3.2f), (2.65f, 1.7f, 3.05f)).At(.2f, 0).Color(accent, LACQUER)
            + Tube(.07f, (-2.2f, .95f, 3.3f), (2.2f, .95f, 3.3f)).At(.2f, 0).Color(accent, LACQUER)
            + Ring(.3f, .1f).At(-1.55f, .62f, 3.36f).Color(accent, LACQUER) + Ring(.3f, .1f).At(1.95f, .62f, 3.36f).Color(accent, LACQUER),
    ];

    static Part[] Quilt(int main, int accent) =>
    [
        Part.Repeat(7, i => Puff(Outline.Rectangle(.68f, 3.4f, .22f), .55f, 2.6f).Turn(x: -90).At(-1.7f + i * .634f, 1.8f - .035f * (i - 3) * (i - 3), 1.1f).Color(i % 2 == 0 ? main : accent, SATIN))
            + Tube(.3f, (-1.95f, 1.7f, -.75f), (.2f, 2.02f, -.75f), (2.35f, 1.7f, -.75f)).Color(Mix(main, 0xFFFFFF, .8f), SATIN),
    ];

    /// <summary>Wide awake, though the sea is calm.</summary>
    static Part RestlessCaptain(bool isAsleep)
    {
        const int SKIN = 0x6CCB4A, LINE = 0x2A7A34, NAVY = 0x2C3CA0;
        var eye = isAsleep
            ? Ball(.4f, .4f, .36f).At(.5f, .52f, .22f).Color(SKIN, SATIN) + Tube((.28f, .56f, .5f, .04f), (.38f, .43f, .58f, .045f), (.5f, .39f, .6f, .045f), (.62f, .43f, .58f, .045f), (.72f, .56f, .5f, .04f)).Color(LINE, SATIN)
            : Ball(.4f, .4f, .36f).At(.5f, .52f, .22f).Color(SKIN, SATIN) + Ball(.31f, .33f, .14f).At(.5f, .54f, .5f).Color(0xFFFFFF, LACQUER)
                + Ball(.13f, .15f, .08f).At(.46f, .53f, .64f).Color(BLACK, LACQUER);
        var head = Ball(1.12f, .78f, .66f).Color(SKIN, SATIN) + eye.Mirror() + Ball(.2f, .13f, .08f).At(.82f, -.06f, .5f).Color(0xFF9AB0, SATIN).Mirror()
            + Tube((-.56f, -.16f, .6f, .04f), (-.28f, -.3f, .66f, .045f), (0, -.34f, .68f, .045f), (.28f, -.3f, .66f, .045f), (.56f, -.16f, .6f, .04f)).Color(LINE, SATIN)
            + Ball(.82f, .3f, .5f).At(0, 1.22f, -.05f).Color(0xFFFFFF, SATIN) + Cylinder(.56f, .3f, .05f).At(0, .96f, .02f).Color(NAVY, LACQUER)
            + Ball(.56f, .08f, .34f).At(0, .84f, .4f).Color(BLACK, LACQUER) + Puff(Outline.Star(5, .2f, .1f), .12f).At(0, 1.2f, .46f).Color(GOLD, LACQUER);
        return Ball(1.5f, .75f, .5f).At(.2f, 2.5f, -1.7f).Color(0xFFFFFF, SATIN) + head.At(.2f, 2.85f, -1.05f)
            + Ball(.26f, .2f, .24f).At(.95f, 2.08f, -.5f).Color(SKIN, SATIN).Mirror().At(.2f, 0) + Box(4, 1.3f, 4.4f, .2f).At(.2f, .85f, .5f).Color(0xFFFFFF, SATIN);
    }

    static Part[] Barrel(int main, int accent) =>
    [
        Lathe((0, 0), (.72f, 0), (.72f, 0), (.95f, .95f), (.72f, 1.9f), (.72f, 1.9f), (0, 1.9f)).At(3.85f, .1f, -1.6f).Color(main, LACQUER)
            + (Ring(.84f, .08f).Turn(x: 90).At(3.85f, .5f, -1.6f) + Ring(.84f, .08f).Turn(x: 90).At(3.85f, 1.62f, -1.6f)).Color(accent, LACQUER),
        Scenery.Stand("lantern", 1.9f, 3.75f, 2, -1.5f, 0),
    ];

    static Part[] Helm(int main, int accent) =>
    [
        (Ring(1.02f, .17f).Color(main, LACQUER) + Part.Repeat(8, i => (Tube(.09f, (0, 0, 0), (0, 1.2f, 0)) + Tube((0, 1.2f, 0, .09f), (0, 1.42f, 0, .15f), (0, 1.62f, 0, .09f))).Turn(z: i * 45)).Color(main, LACQUER)
            + Coin(.34f, .36f, .06f).Color(accent, LACQUER) + Part.Repeat(8, i => Ball(.09f).At(1.02f * Cos(i * Tau / 8), 1.02f * Sin(i * Tau / 8), .18f)).Color(accent, LACQUER)).At(0, 2.25f, .3f).Turn(y: 16).At(-3.8f, 0, 3.6f),
        (Box(.6f, 2.3f, .5f, .12f).At(0, 1.15f, -.2f).Color(accent, SATIN) + Box(1.7f, .34f, 1.2f, .1f).At(0, .17f, -.1f).Color(main, LACQUER)).Turn(y: 16).At(-3.8f, 0, 3.6f),
    ];

    static Part[] Chest(int main, int accent) =>
    [
        (Box(2.2f, 1, 1.4f, .08f).At(0, .5f).Color(main, LACQUER) + Cylinder(.7f, 2.2f, .06f).Turn(z: 90).At(0, 1.02f).Color(main, LACQUER)
            + (Box(.24f, 1.04f, 1.5f, .05f).At(.72f, .5f) + Cylinder(.77f, .24f, .04f).Turn(z: 90).At(.72f, 1.02f)).Mirror().Color(accent, LACQUER)
            + Box(2.3f, .16f, 1.5f, .05f).At(0, 1.02f).Color(accent, LACQUER) + Box(.42f, .5f, .2f, .08f).At(0, .92f, .76f).Color(accent, LACQUER)
            + Ball(.08f).At(0, .94f, .88f).Color(BLACK, SATIN)).Turn(y: -12).At(3.85f, 0, 3.4f),
        Scenery.Stand("parrot", 1.7f, 3.8f, 1.6f, 3.2f, -8),
    ];

    static Part[] Compass(int main, int accent) =>
    [
        (Ball(2.9f, .16f, 2.1f).Color(main, MATT) + Ball(2.5f, .2f, 1.82f).Color(accent, MATT)
            + Puff(Outline.Star(4, 2.05f, .5f), .3f).Turn(x: -90).At(0, .14f).Color(main, MATT) + Ball(.4f, .34f, .32f).Color(accent, MATT)
            + Part.Repeat(24, i => Ball(.22f, .12f, .22f).At(2.95f * Cos(i * Tau / 24), 0, 2.2f * Sin(i * Tau / 24))).Color(accent, MATT)).At(-.2f, .05f, 5.9f),
    ];
}

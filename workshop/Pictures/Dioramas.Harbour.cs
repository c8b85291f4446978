namespace Tumblebox.Workshop;

/// <summary>The second picture event: a bay in which a harbour grows; the last step is the sun above it.</summary>
static partial class Dioramas
{
    const int PLASTER = 0xFFF3DC, RED_PAINT = 0xF0343F, SEA_BLUE = 0x2C86F5, BRASS = 0xFFC21A;

    static readonly EventPicture HARBOUR = new("Harbour", Bay,
    [
        new(-2.3f, -.6f, Jetty), new(-3.1f, 3.5f, HarbourHouses), new(-3.1f, 5.4f, HarbourRoofs), new(3.5f, 4, Lighthouse), new(3.5f, 7.6f, LighthouseLamp),
        new(-2.6f, -1.1f, JettyLamps), new(1.2f, .5f, ShipHull), new(.8f, 3.4f, Sails), new(.8f, 1.3f, Crew), new(-3.3f, -2.2f, IceCreamStall),
        new(3.2f, -2.4f, SandCastle), new(-1.6f, 5.6f, HarbourFlags), new(3.7f, -.4f, Whale), new(-3.6f, .3f, SmallBoats), new(-3.3f, 8.7f, Airship),
        new(.4f, 8.4f, null),
    ], """
      <Picture name="Sky" anchor="stretch" sprite="Textures/Home/sky" catchesTouches="false"/>
      <Picture name="Cloud1" anchor="top" position="360 -470" size="340 134" preserveAspect="true" sprite="Textures/Home/cloud1" catchesTouches="false"/>
      <Picture name="Cloud2" anchor="top" position="-120 -420" size="240 94" preserveAspect="true" sprite="Textures/Home/cloud2" catchesTouches="false"/>
    """, (0x3E9DF2, 0xE4F7FF), 300, InTheSky(() => Scenery.Stand("sun", 4.6f, .3f, 7.4f, 0, 0)));

    static float Coast(float x) => 5.4f + .5f * Sin(x * .8f + .5f) + .05f * x * x;

    static float Bay(float x, float z) => z > Coast(x) ? Min(.55f, (z - Coast(x)) * .28f) : .035f * Sin(x * 2.1f + z * 1.3f) * Cos(z * 2.3f);

    static IEnumerable<Part> Bay()
    {
        yield return Land(-7, 7, -11, 15, .14f, Bay, (x, z) =>
        {
            var inland = z - Coast(x);
            if (inland > 0)
                return Mix(0xE9BE78, Mix(0xFFE2A0, 0xFFF0C4, .5f + .5f * Sin(x * 1.4f + z) * Sin(z * 1.9f)), inland * 1.6f);
            var water = Mix(Mix(0x2BC4E8, 0x2482E6, (-inland - 1) / 9), 0xFFFFFF, .16f * MathF.Pow(.5f + .5f * Sin(z * 3.4f + 1.6f * Sin(x * 1.1f)), 6));
            return Mix(0xFFFFFF, water, (-inland - .12f) * 5);
        });
        // A hill for the houses, and a rock for the light.
        yield return (Ball(3.1f, 2, 2.4f).At(-4.1f, -.25f, -4) + Ball(1.9f, 1.35f, 1.7f).At(-1.5f, -.2f, -3.9f)).Coarse(2.4f)
            .Blend(p => Mix(0x4FAE45, 0xA4E25A, p.Y * .5f + .15f * Sin(p.X * 3)), MATT);
        yield return (Ball(1.9f, .95f, 1.6f).At(3.5f, 0, -1.6f) + Ball(.8f, .6f, .8f).At(2, 0, -.7f) + Ball(.9f, .66f, .8f).At(4.9f, 0, -.4f)
            + Ball(.5f, .34f, .5f).At(1.3f, 0, -.1f)).Coarse(1.4f).Blend(p => Mix(0x7F8DB0, 0xCBD5EC, p.Y * .9f + .1f), MATT);
    }

    static Part[] Jetty() =>
    [
        Part.Repeat(17, i => Box(1.9f + i % 3 * .07f, .16f, .4f, .04f).At(-2.3f + .03f * Sin(i * 2.3f), .62f, 7.6f - i * .46f)
            .Color(i % 3 == 0 ? WOOD_LIGHT : i % 3 == 1 ? WOOD : 0xEDAC68, SATIN)),
        Part.Repeat(5, i => (Cylinder(.16f, 1.7f, .05f).At(0, .3f).Color(BARK, SATIN) + Ball(.2f, .12f, .2f).At(0, 1.18f).Color(PLASTER, LACQUER))
            .At(-1.24f, 0, 7 - i * 1.7f) + (Cylinder(.16f, 1.7f, .05f).At(0, .3f).Color(BARK, SATIN) + Ball(.2f, .12f, .2f).At(0, 1.18f).Color(PLASTER, LACQUER))
            .At(-3.36f, 0, 7 - i * 1.7f)),
    ];

    static readonly (float x, float y, float width, float height, int wall, int roof)[] HOUSES =
        [(-4.45f, 1.3f, 1.35f, 2.1f, 0xFF9DB8, 0x7B4BE8), (-3f, 1.55f, 1.3f, 2.7f, 0xFFE27A, RED_PAINT), (-1.62f, .95f, 1.25f, 2, 0x9BE3DA, 0xFF8A1C)];

    static Part Pane(float size = .42f, int glass = 0x8FE0FF) => Box(size, size * 1.2f, .1f, .05f).Color(0xFFFFFF, SATIN)
        + Box(size * .68f, size * .88f, .14f, .03f).Color(glass, LACQUER) + (Box(.05f, size * .9f, .17f, .01f) + Box(size * .7f, .05f, .17f, .01f)).Color(0xFFFFFF);

    static Part Door(int color) => Prism(Outline.Smooth((-.26f, 0), (-.26f, 0), (.26f, 0), (.26f, 0), (.26f, .62f), (0, .9f), (-.26f, .62f)), .12f, .04f)
        .Color(0xFFFFFF, SATIN) + Prism(Outline.Smooth((-.19f, 0), (-.19f, 0), (.19f, 0), (.19f, 0), (.19f, .6f), (0, .8f), (-.19f, .6f)), .17f, .04f)
        .Color(color, LACQUER) + Ball(.04f).At(.1f, .36f, .1f).Color(BRASS);

    static Part[] HarbourHouses() => [.. HOUSES.Select((h, i) =>
        (Box(h.width, h.height, 1.3f, .08f).At(0, h.height / 2).Blend(p => Mix(Mix(h.wall, 0xB86A5A, .25f), h.wall, p.Y / 1.4f), SATIN)
            + Door(h.roof).At(i == 1 ? .25f : -.28f, 0, .66f) + Pane().At(i == 1 ? -.3f : .3f, .62f, .66f)
            + Part.Repeat(i == 1 ? 4 : 2, k => Pane(.36f).At(k % 2 == 0 ? -.32f : .32f, 1.42f + k / 2 * .68f, .66f))
            + (Box(.52f, .12f, .16f, .03f).Color(WOOD, SATIN) + Part.Repeat(4, k => Ball(.085f).At(-.18f + k * .12f, .1f).Color(k % 2 == 0 ? 0xFF5FA8 : BRASS)))
                .At(i == 1 ? -.3f : .3f, .32f, .74f)).At(h.x, h.y, -2.7f))];

    static Part[] HarbourRoofs() => [.. HOUSES.Select(h =>
        (Prism(Outline.Polygon((-h.width / 2 - .18f, 0), (h.width / 2 + .18f, 0), (0, h.width * .78f)), 1.6f, .09f).Color(Mix(h.roof, 0x3A1A4A, .15f), LACQUER)
            + Part.Repeat(4, row => Part.Repeat(5 - row, k => Ball(.17f, .16f, .09f).At((k - (4 - row) / 2f) * .3f, .1f + row * .23f, .8f))).Color(h.roof, LACQUER)
            + (Box(.24f, .62f, .26f, .04f).Color(0xF5B48A) + Box(.32f, .1f, .34f, .03f).At(0, .32f).Color(0xFFFFFF)).At(.36f, .72f, -.2f)
            + Ball(.1f).At(0, h.width * .8f, .6f).Color(BRASS, LACQUER)).At(h.x, h.y + h.height - .03f, -2.7f))];

    static Part[] Lighthouse() =>
    [
        Cone(1.02f, .68f, 5.2f, .06f).At(0, 2.6f).Paint(p => (int)MathF.Floor(p.Y / 1.04f) % 2 == 0 ? 0xFFFFFF : RED_PAINT, LACQUER).At(3.5f, .7f, -1.8f)
            + Cylinder(1.16f, .26f, .08f).At(3.5f, .82f, -1.8f).Color(0xA9B6D6, SATIN) + Door(SEA_BLUE).Scale(1.2f).At(3.5f, .9f, -.8f)
            + (Ring(.2f, .07f).Color(BRASS, LACQUER) + Coin(.19f, .06f).Color(0x8FE0FF, LACQUER)).At(3.5f, 3.3f, -.94f)
            + (Ring(.17f, .06f).Color(BRASS, LACQUER) + Coin(.16f, .06f).Color(0x8FE0FF, LACQUER)).At(3.5f, 4.9f, -1.06f),
    ];

    /// <summary>It looks out for everybody.</summary>
    static Part[] LighthouseLamp() =>
    [
        (Cylinder(1.02f, .2f, .06f).Color(0x34407A, SATIN) + Part.Repeat(12, i => Cylinder(.035f, .42f, .01f).At(.95f, .28f).Turn(y: i * 30)).Color(0xFFFFFF)
            + Ring(.95f, .045f).Turn(x: 90).At(0, .5f).Color(0xFFFFFF, LACQUER) + Cylinder(.62f, 1.05f, .06f).At(0, .64f).Color(0xFFE45C, LACQUER)
            + Eyes(.24f, .74f, .6f, .1f) + Smile(.15f, .5f, .63f, .035f) + Ball(.1f, .06f, .05f).At(.42f, .54f, .47f).Mirror().Color(0xFF9A5C)
            + Cone(.86f, .06f, .86f, .05f).At(0, 1.58f).Color(RED_PAINT, LACQUER) + Ball(.15f).At(0, 2.06f).Color(BRASS, LACQUER)).At(3.5f, 5.98f, -1.8f),
        Tube(.09f, (.95f, 0, 0), (1.35f, 0, 0)).AroundClock(12, 15).Scale(1, .92f, 1).At(3.5f, 6.62f, -2.6f).Color(0xFFE98A, LACQUER),
    ];

    static Part[] JettyLamps() =>
    [
        Part.Repeat(3, i => (Cylinder(.07f, 2.1f, .02f).At(0, 1.05f).Color(0x34407A, LACQUER) + Cylinder(.16f, .14f, .03f).At(0, .06f).Color(0x34407A, LACQUER)
            + Ball(.25f, .28f, .25f).At(0, 2.26f).Color(0xFFE45C, LACQUER) + Cone(.3f, .04f, .2f, .03f).At(0, 2.56f).Color(0x34407A, LACQUER))
            .At(i % 2 == 0 ? -1.45f : -3.15f, .66f, 6.2f - i * 2.5f)),
        // Ropes from post to post, a barrel and an anchor.
        Part.Repeat(4, i => Tube(.05f, (0, 1.05f, 7 - i * 1.7f), (0, .78f, 6.15f - i * 1.7f), (0, 1.05f, 5.3f - i * 1.7f)).At(-3.36f, 0)).Color(0xFFE9C2, MATT)
            + (Cylinder(.34f, .78f, .08f).Color(WOOD, SATIN) + Ring(.345f, .05f).Turn(x: 90).At(0, .2f).Color(0x5F6C8E, LACQUER)
                + Ring(.345f, .05f).Turn(x: 90).At(0, -.2f).Color(0x5F6C8E, LACQUER)).At(-2.75f, 1.08f, 1.5f),
    ];

    static Part[] ShipHull()
    {
        var side = Outline.Smooth((-2.35f, 1.45f), (-2.35f, 1.45f), (-1.2f, .98f), (.6f, .92f), (2.5f, 1.5f), (2.5f, 1.5f), (2.05f, .5f), (1.45f, -.3f), (1.45f, -.3f),
            (-1.6f, -.3f), (-1.6f, -.3f), (-2.1f, .4f));
        return
        [
            (Prism(side, 1.5f, .3f).Blend(p => p.Y > .72f ? 0xFFFFFF : p.Y > .16f ? SEA_BLUE : RED_PAINT, LACQUER)
                + Part.Repeat(4, i => (Ring(.17f, .055f).Color(BRASS, LACQUER) + Coin(.16f, .05f).Color(0x16305E, LACQUER)).At(-1.35f + i * .85f, .44f, .77f))
                + Tube(.07f, (-2.3f, 1.52f, .6f), (-1.2f, 1.08f, .72f), (.6f, 1.02f, .72f), (2.4f, 1.56f, .5f)).Color(BRASS, LACQUER)
                + Tube(.1f, (2.2f, 1.35f, 0), (3.05f, 1.95f, 0)).Color(WOOD, SATIN)).At(.75f, .1f, 1.5f),
            (Tube((0, 0, 0, .13f), (0, 6.1f, 0, .08f)) + Tube((-1.5f, 0, 0, .11f), (-1.5f, 4.7f, 0, .07f)) + Tube((1.5f, 0, 0, .1f), (1.5f, 4.3f, 0, .07f)))
                .At(.75f, .9f, 1.4f).Color(WOOD, SATIN) + Cylinder(.36f, .34f, .08f).At(.75f, 6.1f, 1.4f).Color(0xC97B42, SATIN),
        ];
    }

    static Part[] Sails()
    {
        static Part Sail(float width, float height, int stripe) =>
            Puff(Outline.Smooth((-width / 2, height / 2), (-width / 2, height / 2), (width / 2, height / 2), (width / 2, height / 2), (width * .56f, 0), (width * .5f, -height / 2),
                (width * .5f, -height / 2), (0, -height * .4f), (-width * .5f, -height / 2), (-width * .5f, -height / 2), (-width * .56f, 0)), .5f, 3.2f)
                .Paint(p => (int)MathF.Floor((p.X + 6) / .42f) % 2 == 0 ? 0xFFFFFF : stripe, SATIN)
            + Tube(.07f, (-width * .58f, height / 2 + .05f, 0), (width * .58f, height / 2 + .05f, 0)).Color(WOOD, SATIN);
        static Part Pennant(int color) => Prism(Outline.Smooth((0, .2f), (0, .2f), (.34f, .24f), (.85f, .02f), (.85f, .02f), (.34f, -.14f), (0, -.18f), (0, -.18f)), .08f, .03f)
            .Color(color, LACQUER);
        return
        [
            Sail(1.7f, 1.75f, RED_PAINT).At(.75f, 3.2f, 1.75f), Sail(1.25f, 1.1f, RED_PAINT).At(.75f, 4.95f, 1.75f),
            Sail(1.1f, 1.5f, 0xFFC21A).At(-.75f, 3.1f, 1.7f) + Sail(.8f, .85f, 0xFFC21A).At(-.75f, 4.6f, 1.7f),
            Sail(1.05f, 1.4f, 0xFFC21A).At(2.25f, 3, 1.7f) + Sail(.75f, .8f, 0xFFC21A).At(2.25f, 4.4f, 1.7f),
            Pennant(SEA_BLUE).At(.78f, 6.8f, 1.4f) + Pennant(0x35C94A).At(-.72f, 5.5f, 1.4f) + Pennant(0xF23D86).At(2.28f, 5.1f, 1.4f),
        ];
    }

    static Part[] Crew() =>
    [
        Scenery.Stand("teddy", 1.2f, -.95f, 1.2f, 2.1f, 14), Scenery.Stand("penguin", 1.05f, .3f, 1.08f, 2.15f, 0), Scenery.Stand("frog", .85f, 1.45f, 1.12f, 2.15f, -10),
        Scenery.Stand("parrot", .75f, .75f, 6.25f, 1.7f, -16),
    ];

    static Part[] IceCreamStall() =>
    [
        (Box(1.9f, .95f, .9f, .1f).At(0, .8f).Color(0xFF9DC4, LACQUER) + Box(2.06f, .14f, 1.05f, .05f).At(0, 1.32f).Color(0xFFFFFF, LACQUER)
            + Part.Repeat(5, i => Prism(Outline.Smooth((-.2f, .2f), (-.2f, .2f), (.2f, .2f), (.2f, .2f), (.2f, 0), (0, -.16f), (-.2f, 0)), .1f, .03f)
                .Color(i % 2 == 0 ? 0xFFFFFF : 0x35C9B5, LACQUER).At(-.8f + i * .4f, 1.08f, .5f))
            + (Wheel(.36f, .16f).Turn(y: 90).At(.58f, .34f, .52f)).Mirror()
            + Tube(.06f, (0, 1.3f, -.2f), (0, 2.9f, -.2f)).Color(0xFFFFFF, LACQUER)
            + Ball(1.5f, .62f, 1.2f).Warp(p => p with { Y = Max(p.Y, .07f * MathF.Abs(Sin(Atan2(p.Z, p.X) * 5))) }).At(0, 2.52f, -.2f)
                .Paint(p => (int)MathF.Floor((Atan2(p.Z + .2f, p.X) + PI) / (PI / 5)) % 2 == 0 ? 0x35C9B5 : 0xFFFFFF, LACQUER)
            + Ball(.12f).At(0, 3.18f, -.2f).Color(BRASS, LACQUER)).At(-3.5f, .5f, 10.4f),
        Scenery.Stand("iceCream", .8f, -4.1f, 1.86f, 10.6f, 8), Scenery.Stand("popsicle", .68f, -3.3f, 1.86f, 10.6f, 0),
        Scenery.Stand("pig", 1.25f, -1.9f, .5f, 10.8f, -20),
    ];

    static Part[] SandCastle()
    {
        const int SAND = 0xF7C873;
        Part Tower(float x, float z, float radius, float height, int roof) => (Cylinder(radius, height, .05f).At(0, height / 2)
            + Part.Repeat(7, i => Box(radius * .42f, .17f, .16f, .03f).At(0, height + .05f, radius * .88f).Turn(y: i * 360 / 7f))).Color(SAND, MATT).At(x, 0, z)
            + (Cone(radius * .8f, .03f, radius * 1.7f, .03f).Color(roof, LACQUER) + Box(.1f, .26f, .08f, .03f).At(0, -height * .6f, radius * .98f).Color(0x8A5A2A)).At(x,
                height + radius * .85f, z);
        return
        [
            (Tower(0, 0, .52f, 1.45f, RED_PAINT) + Tower(-.88f, .35f, .38f, .95f, SEA_BLUE) + Tower(.88f, .35f, .38f, .95f, 0x35C94A)
                + Box(1.7f, .6f, .4f, .06f).At(0, .3f, .45f).Color(0xFFD58A, MATT) + Door(0x9C5F35).Scale(.72f).At(0, 0, .62f)).At(3.2f, .48f, 8.9f),
            Scenery.Stand("crab", 1, 4.75f, .5f, 10, -14), Scenery.Stand("seashell", .55f, 1.9f, .5f, 10.3f, 10), Scenery.Stand("shovel", 1.1f, 4.85f, .45f, 8.4f, -10),
        ];
    }

    static Part[] HarbourFlags()
    {
        int[] colors = [RED_PAINT, 0xFFD029, 0x35C94A, SEA_BLUE, 0xF23D86, 0xFF8A1C];
        Part Line(Vector2 from, Vector2 to, int count, float depth)
        {
            Vector2 At(float t) => Vector2.Lerp(from, to, t) - new Vector2(0, 4 * .42f * t * (1 - t));
            return Tube(.03f, [.. Enumerable.Range(0, 13).Select(i => At(i / 12f)).Select(p => (p.X, p.Y, depth))]).Color(0xFFFFFF)
                + Part.Repeat(count, i =>
                {
                    var p = At((i + .5f) / count);
                    return Prism(Outline.Polygon((-.2f, 0), (.2f, 0), (0, -.46f)), .07f, .02f).Color(colors[i % 6], LACQUER).At(p.X, p.Y, depth + .04f);
                });
        }
        return [Line(new(-4.4f, 5.2f), new(.6f, 6.7f), 13, 1.1f)];
    }

    static Part[] Whale() =>
    [
        Scenery.Stand("whale", 1.75f, 3.75f, -.25f, 3.6f, -16),
        (Tube((0, 0, 0, .08f), (-.06f, .5f, 0, .1f), (-.4f, .78f, 0, .12f), (-.62f, .52f, 0, .07f)).Mirror() + Ball(.11f).At(-.72f, .3f).Mirror() + Ball(.08f).At(0, .92f))
            .At(3.7f, 1.5f, 3.5f).Color(0xBDF0FF, LACQUER),
    ];

    static Part[] SmallBoats() => 
        [Scenery.Stand("sailboat", 1.7f, -4.5f, 0, 1.9f, 10), Scenery.Stand("duck", .95f, -4.4f, 0, 4.6f, 24), Scenery.Stand("submarine", 1.4f, .5f, -.15f, 4.5f, -10)];

    static Part[] Airship() =>
    [
        (Ball(1.75f, .82f, .8f).Paint(p => (int)MathF.Floor((Atan2(p.Z, p.Y) + PI) / (PI / 5)) % 2 == 0 ? 0x8A5CF5 : 0xFFFFFF, LACQUER)
            + Puff(Outline.Smooth((-.1f, 0), (-.1f, 0), (-.62f, .62f), (-.86f, .62f), (-.7f, 0), (-.86f, -.62f), (-.62f, -.62f)), .16f).At(-1.3f, 0).Color(0xFFC21A, LACQUER)
            + Ball(.22f, .24f, .24f).At(1.62f, 0).Color(0xFFC21A, LACQUER) + Eyes(.18f, 0, 0, .1f).Turn(y: 0).At(1.02f, .14f, .7f) + Smile(.13f, -.1f, .8f, .03f).At(1.02f, 0, -.08f)
            + Box(1.1f, .42f, .46f, .12f).At(0, -1.1f).Color(0xC97B42, SATIN) + (Tube(.03f, (.42f, -.95f, .2f), (.5f, -.55f, .45f)) + Tube(.03f, (-.42f, -.95f, .2f), (-.5f, -.55f, .45f)))
                .Color(0xFFF3DC)).At(-3.3f, 10.9f, 0),
        Scenery.Stand("chick", .5f, -3.5f, 9.95f, .2f, 0), Scenery.Stand("bunny1", .6f, -3.05f, 9.95f, .2f, 0),
    ];
}

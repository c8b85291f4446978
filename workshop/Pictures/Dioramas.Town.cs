namespace Tumblebox.Workshop;

/// <summary>The third picture event: a square at night that becomes a town of lights; the last step is the moon above it.</summary>
static partial class Dioramas
{
    const int LIT = 0xFFE45C, IRON = 0x39417E;

    static readonly EventPicture TOWN = new("Town", NightHill,
    [
        new(0, -.7f, Square), new(0, 3.6f, ClockTower), new(0, 6.9f, ClockTowerTop), new(-3.5f, 1.9f, LeftHouses), new(3.5f, 2.4f, RightHouses),
        new(0, -2.5f, StreetLamps), new(-3.3f, 2.6f, LitWindows), new(0, -.2f, Fountain), new(-3.4f, 5.2f, BigWheel), new(-3.3f, -1.9f, CocoaStall),
        new(2.6f, -1.7f, Tram), new(0, 2.4f, LightChains), new(3.4f, 5, NightFriends), new(3.6f, 6.4f, Rocket), new(-2.6f, 8.7f, SkyLanterns),
        new(2.6f, 9.2f, null),
    ], """
      <Plate name="Sky" anchor="stretch" radius="0" top="#1c1f6b" bottom="#8a6ae6" catchesTouches="false"/>
      <star name="Star1" anchor="top" position="-430 -330" size="22" color="#ffffffa0"/><star name="Star2" anchor="top" position="-260 -420" size="16" color="#ffffff90"/>
      <star name="Star3" anchor="top" position="-60 -330" size="26" color="#ffffffa0"/><star name="Star4" anchor="top" position="440 -420" size="18" color="#ffffffa0"/>
      <star name="Star5" anchor="top" position="470 -640" size="24" color="#ffffff90"/><star name="Star6" anchor="top" position="-480 -600" size="16" color="#ffffffa0"/>
      <star name="Star7" anchor="top" position="120 -560" size="14" color="#ffffff90"/><star name="Star8" anchor="top" position="-190 -640" size="20" color="#ffffff80"/>
    """, (0x1C1F6B, 0x8A6AE6), 450, InTheSky(() => Scenery.Stand("moon", 2.9f, 2.5f, 8.8f, 0, 0)
        + Part.Group(new[] { (-.9f, 11, .42f), (4.5f, 10.6f, .36f), (.7f, 11.6f, .28f), (1.2f, 8.8f, .24f), (-4.6f, 8.9f, .3f), (4.8f, 9.4f, .24f) }
            .Select(s => Puff(Outline.Star(5, s.Item3, s.Item3 * .52f), s.Item3 * .5f).At(s.Item1, s.Item2)).ToArray()).Color(0xFFE45C, LACQUER)), 0xD3DAFF);

    static float NightHill(float x, float z) => .1f * Sin(x * .6f + 1) * Cos(z * .4f) + .06f * Max(0, -z - 3) - .01f * x * x;

    static IEnumerable<Part> NightHill()
    {
        yield return Land(-7, 7, -9, 15, .16f, NightHill, (x, z) =>
        {
            var light = Exp(-(x * x * .07f + (z - 4.5f) * (z - 4.5f) * .035f));
            return Mix(Mix(0x33408F, 0x4A5BB5, .5f + .5f * Sin(x * 1.2f + z * .7f) * Sin(z * .8f)), 0x7C8BE0, light);
        });
        yield return Pine(-5, -5.4f, 2.1f, 0x2F5FA8) + Pine(5, -5.2f, 2.3f, 0x2F5FA8) + Pine(-1.9f, -6.4f, 1.7f, 0x3568B0) + Pine(1.8f, -6.2f, 1.8f, 0x2F5FA8)
            + Pine(-5, 12, 1.2f, 0x3C74B8) + Pine(5, 12.2f, 1.3f, 0x3C74B8);
        // Hedges in front, with glow-worms.
        yield return Part.Repeat(15, i => Ball(.62f + .12f * Sin(i * 2.3f), .5f + .1f * Sin(i * 1.7f), .5f).At(-5.2f + i * .75f, .15f, 13.2f + .25f * Sin(i * 3.1f)))
            .Blend(p => Mix(0x22407F, 0x4C86C8, p.Y * .9f + .35f), MATT)
            + Part.Repeat(11, i => Ball(.055f).At(-5 + i * 1.02f, .62f + .12f * Sin(i * 2.9f), 13.75f)).Color(0xFFF3A0, LACQUER);
    }

    /// <summary>Round, of stones in rings.</summary>
    static Part[] Square() =>
    [
        Cylinder(4.9f, .2f, .06f).At(0, .12f).Scale(1, 1, .98f).At(0, 0, 4.6f).Color(0x8E86C8, MATT),
        Part.Repeat(6, ring =>
        {
            var count = 10 + ring * 7;
            return Part.Repeat(count, i => Box(.58f, .16f, .56f, .1f).At(0, .22f, 1.35f + ring * .66f).Turn(y: (i + ring % 2 * .5f) * 360f / count)
                .Color((i + ring) % 4 == 0 ? 0xD9C6F5 : (i * 3 + ring) % 5 == 0 ? 0xB7A6EA : 0xC6B4F0, SATIN));
        }).Coarse(.5f).At(0, 0, 4.6f),
    ];

    static Part[] ClockTower() =>
    [
        Box(2.3f, 6.2f, 1.7f, .1f).At(0, 3.1f).Blend(p => Mix(0xD98A8A, 0xFFD0A8, p.Y / 6), SATIN).At(0, 0, -2.4f)
            + Part.Repeat(7, i => Box(.46f, .34f, .12f, .05f).At(i % 2 == 0 ? -1 : -.94f, .5f + i * .82f, -1.56f)).Mirror().Color(0xFFF3DC, SATIN)
            + Box(2.6f, .26f, 2, .08f).At(0, 2.3f, -2.4f).Color(0xFFF3DC, SATIN) + Box(2.6f, .3f, 2, .08f).At(0, 6.2f, -2.4f).Color(0xFFF3DC, SATIN)
            + Door(0x7B4BE8).Scale(1.7f).At(0, .1f, -1.5f)
            + (Ring(.92f, .16f).Color(BRASS, LACQUER) + Coin(.9f, .08f).Color(0xFFFDF2, LACQUER)).At(0, 4.5f, -1.5f),
    ];

    /// <summary>The clock wakes up, and gets a hat.</summary>
    static Part[] ClockTowerTop() =>
    [
        (Part.Repeat(12, i => Box(.07f, i % 3 == 0 ? .2f : .12f, .06f, .02f).At(0, .74f).Turn(z: i * 30)).Color(IRON) + Tube(.055f, (0, 0, 0), (0, .56f, 0)).Color(IRON, LACQUER)
            + Tube(.065f, (0, 0, 0), (.32f, .22f, 0)).Color(IRON, LACQUER) + Ball(.1f).Color(RED_PAINT, LACQUER)
            + Eyes(.3f, .12f, .02f, .1f) + Smile(.2f, -.26f, .05f, .04f) + Ball(.11f, .07f, .04f).At(.52f, -.12f).Mirror().Color(0xFF9DB8)).At(0, 4.5f, -1.38f),
        (Part.Repeat(4, i => Cylinder(.15f, 1.15f, .03f).At(i % 2 == 0 ? -.85f : .85f, .55f, i / 2 == 0 ? .6f : -.6f)).Color(0xFFF3DC, SATIN)
            + (Lathe((0, .5f), (.18f, .48f), (.3f, .2f), (.34f, -.1f), (.46f, -.24f), (.4f, -.26f), (0, -.2f)) + Ball(.1f).At(0, -.28f)).At(0, .72f).Color(BRASS, LACQUER)
            + Loft(Outline.Rectangle(2.5f, 2, .1f), (1, 0), (1, .12f), (.62f, .8f), (.34f, 1.7f), (.03f, 2.5f)).At(0, 1.1f).Color(0x5A4BE0, LACQUER)
            + Ball(.16f).At(0, 3.66f).Color(BRASS, LACQUER) + Puff(Outline.Star(5, .34f, .18f), .16f).At(0, 4, 0).Color(BRASS, LACQUER)).At(0, 6.3f, -2.4f),
    ];

    static Part TownHouse(float width, float height, int wall, int roof, int door) =>
        Box(width, height, 1.5f, .08f).At(0, height / 2).Blend(p => Mix(Mix(wall, 0x2A2470, .45f), wall, p.Y / height + .25f), SATIN)
        + Loft(Outline.Rectangle(width + .3f, 1.8f, .08f), (1, 0), (1, .1f), (.3f, 1.15f), (.26f, 1.2f)).At(0, height).Color(roof, LACQUER)
        + Part.Repeat(5, i => Box(width + .1f - i * .24f, .07f, .08f, .02f).At(0, height + .24f + i * .19f, .9f - i * .12f)).Color(Mix(roof, WHITE, .3f), LACQUER)
        + Door(door).Scale(1.15f).At(-width * .22f, .02f, .76f)
        + Part.Repeat(4, i => Pane(.44f, 0x3E4A9E).At(i % 2 == 0 ? -width * .25f : width * .25f, height * .46f + i / 2 * .86f, .77f)) + Pane(.44f, 0x3E4A9E).At(width * .25f, .62f, .77f);

    static readonly (float x, float z, float width, float height, int wall, int roof, int door)[] TOWN_HOUSES =
    [
        (-4.4f, -.6f, 1.9f, 2.9f, 0xFF9DB8, 0x8A3FF0, 0x2C86F5), (-2.6f, -1.3f, 1.7f, 3.5f, 0xFFD27A, 0xE8455F, 0x35A94A),
        (2.65f, -1.3f, 1.7f, 3.3f, 0x9BE3C8, 0xF0703F, 0x8A3FF0), (4.45f, -.6f, 1.9f, 2.8f, 0xA9C4FF, 0x2F9AA8, 0xE8455F),
    ];

    static Part[] LeftHouses() => [.. TOWN_HOUSES[..2].Select(h => TownHouse(h.width, h.height, h.wall, h.roof, h.door).At(h.x, 0, h.z))];

    static Part[] RightHouses() => [.. TOWN_HOUSES[2..].Select(h => TownHouse(h.width, h.height, h.wall, h.roof, h.door).At(h.x, 0, h.z))];

    /// <summary>Warm panes over the dark ones.</summary>
    static Part[] LitWindows() => [.. TOWN_HOUSES.Select(h => Part.Group(Enumerable.Range(0, 4)
            .Select(i => Box(.35f, .44f, .12f, .04f).At(i % 2 == 0 ? -h.width * .25f : h.width * .25f, h.height * .46f + i / 2 * .86f, .83f))
            .Append(Box(.35f, .44f, .12f, .04f).At(h.width * .25f, .62f, .83f))).Color(LIT, LACQUER).At(h.x, 0, h.z)),
        Part.Repeat(3, i => Prism(Outline.Smooth((-.2f, 0), (-.2f, 0), (.2f, 0), (.2f, 0), (.2f, .4f), (0, .62f), (-.2f, .4f)), .1f, .03f).At((i - 1) * .66f, 2.62f, -1.5f))
            .Color(LIT, LACQUER)];

    static Part[] StreetLamps() => [.. new[] { (-4.5f, 6.6f), (4.5f, 6.6f), (-2.5f, 9.3f), (2.5f, 9.3f) }.Select(p =>
        (Cylinder(.08f, 2.5f, .02f).At(0, 1.25f) + Cylinder(.24f, .2f, .05f).At(0, .1f) + Cylinder(.14f, .14f, .04f).At(0, 2.5f) + Cone(.36f, .05f, .26f, .03f).At(0, 3.22f))
            .Color(IRON, LACQUER).At(p.Item1, .15f, p.Item2) + Cone(.2f, .32f, .56f, .04f).At(p.Item1, 2.98f, p.Item2).Color(LIT, LACQUER)
            + Ball(.07f).At(p.Item1, 3.54f, p.Item2).Color(BRASS, LACQUER))];

    static Part[] Fountain() =>
    [
        Lathe((0, 0), (1.5f, 0), (1.62f, .1f), (1.62f, .62f), (1.5f, .7f), (1.36f, .6f), (1.34f, .4f), (0, .4f)).At(0, .26f, 4.6f).Color(0xFFE6F2, SATIN)
            + Cylinder(1.34f, .1f, .02f).At(0, .78f, 4.6f).Color(0x4FC4FF, LACQUER)
            + Cylinder(.22f, 1.3f, .05f).At(0, 1.3f, 4.6f).Color(0xFFE6F2, SATIN)
            + Lathe((0, 0), (.3f, .02f), (.84f, .3f), (.88f, .4f), (.76f, .38f), (0, .26f)).At(0, 1.74f, 4.6f).Color(0xFFE6F2, SATIN),
        Scenery.Stand("dolphin" is var id && ToyShop.toys.Any(t => t.id == id) ? id : "fish", .95f, 0, 2.06f, 4.6f, 10),
        Part.Repeat(7, i => Tube((.7f, 2.1f, 0, .06f), (1.02f, 2.2f, 0, .07f), (1.24f, 1.6f, 0, .07f), (1.26f, .84f, 0, .04f)).Turn(y: i * 360 / 7f + 12)).At(0, 0, 4.6f).Color(0xA9EAFF, LACQUER),
    ];

    static Part[] BigWheel()
    {
        int[] colors = [0xFF5FA8, 0xFFC21A, 0x35C9B5, 0x8A5CF5, 0xFF8A1C, 0x4FA8FF, 0x7BE25F, 0xF0343F];
        return
        [
            (Ring(2.05f, .09f) + Ring(1.55f, .06f)).Color(0xFFFFFF, LACQUER).At(-3.1f, 6.1f, -3.6f)
                + Tube(.05f, (0, 0, 0), (2.05f, 0, 0)).AroundClock(16).Color(0xE3D6FF, LACQUER).At(-3.1f, 6.1f, -3.6f)
                + (Tube(.12f, (0, 0, .1f), (-1.1f, -3.6f, .2f)) + Tube(.12f, (0, 0, .1f), (1.1f, -3.6f, .2f))).Color(0x8A5CF5, LACQUER).At(-3.1f, 6.1f, -3.6f),
            Part.Repeat(8, i =>
            {
                var (x, y) = (2.05f * Cos(i * Tau / 8 + .2f), 2.05f * Sin(i * Tau / 8 + .2f));
                return (Ball(.36f, .26f, .3f).Warp(p => p with { Y = Min(p.Y, .06f) }).At(0, -.34f).Color(colors[i], LACQUER)
                    + Ball(.36f, .2f, .3f).Warp(p => p with { Y = Max(p.Y, 0) }).At(0, .04f).Color(0xFFFFFF, LACQUER) + Tube(.03f, (.26f, -.3f, 0), (.26f, .06f, 0)).Mirror().Color(0xFFFFFF)).At(x, y);
            }).At(-3.1f, 6.1f, -3.4f) + Part.Repeat(16, i => Ball(.085f).At(1.8f * Cos(i * Tau / 16), 1.8f * Sin(i * Tau / 16))).Color(LIT, LACQUER).At(-3.1f, 6.1f, -3.5f)
                + (Ball(.36f, .36f, .2f).Color(BRASS, LACQUER) + Eyes(.13f, .05f, .18f, .06f) + Smile(.09f, -.08f, .2f, .025f)).At(-3.1f, 6.1f, -3.3f),
        ];
    }

    static Part[] CocoaStall() =>
    [
        (Box(2.2f, .95f, .9f, .08f).At(0, .5f).Color(0xC97B42, SATIN) + Part.Repeat(5, i => Box(.05f, .9f, .04f, .01f).At(-.88f + i * .44f, .5f, .47f)).Color(0x9C5F35)
            + Box(2.4f, .14f, 1.1f, .05f).At(0, 1.02f).Color(0xFFF3DC, SATIN) + Tube(.06f, (1.05f, 1, .3f), (1.05f, 2.7f, .3f)).Mirror().Color(0xFFF3DC, SATIN)
            + Part.Repeat(6, i => Puff(Outline.Smooth((-.21f, .42f), (-.21f, .42f), (.21f, .42f), (.21f, .42f), (.21f, -.2f), (0, -.42f), (-.21f, -.2f)), .2f)
                .Turn(x: -34).Color(i % 2 == 0 ? RED_PAINT : 0xFFFFFF, LACQUER).At(-1.04f + i * .416f, 2.76f, .5f))).At(-3.4f, .24f, 7.3f),
        Scenery.Stand("teddy", 1.25f, -3.45f, .75f, 6.6f, 0), Scenery.Stand("hotCocoa", .56f, -4.1f, 1.36f, 7.5f, 0), Scenery.Stand("cupcake", .5f, -2.72f, 1.36f, 7.5f, 0),
        Scenery.Stand("panda", 1.25f, -1.75f, .3f, 8, -24),
    ];

    static Part[] Tram() => [Scenery.Stand("train", 1.95f, 2.75f, .3f, 7.6f, -14), Scenery.Stand("pig", .95f, 4.75f, .3f, 8.3f, -16)];

    static Part[] LightChains()
    {
        int[] colors = [LIT, 0xFF7AB0, 0x7BE2FF, 0x9CF27C, 0xFFA04A];
        Part Chain(Vector3 from, Vector3 to, int count, float sag)
        {
            Vector3 At(float t) => Vector3.Lerp(from, to, t) - new Vector3(0, 4 * sag * t * (1 - t), 0);
            return Tube(.028f, [.. Enumerable.Range(0, 13).Select(i => At(i / 12f)).Select(p => (p.X, p.Y, p.Z))]).Color(IRON)
                + Part.Repeat(count, i =>
                {
                    var p = At((i + .5f) / count);
                    return Ball(.13f, .16f, .13f).At(p.X, p.Y - .16f, p.Z).Color(colors[i % 5], LACQUER);
                });
        }
        return [Chain(new(-4.5f, 3.5f, .8f), new(-.9f, 4.1f, -1.2f), 9, .5f), Chain(new(.9f, 4.1f, -1.2f), new(4.5f, 3.5f, .8f), 9, .5f),
            Chain(new(-4.5f, 3.2f, 6.6f), new(-2.5f, 3.2f, 9.3f), 5, .25f), Chain(new(2.5f, 3.2f, 9.3f), new(4.5f, 3.2f, 6.6f), 5, .25f)];
    }

    static Part[] NightFriends() => [Scenery.Stand("owl", 1.05f, 2.7f, 4.4f, -.9f, -10), Scenery.Stand("cat", 1, 4.4f, 3.95f, -.2f, -16), Scenery.Stand("frog", .8f, 1.2f, 1, 5.2f, -20)];

    static Part[] Rocket() => [Scenery.Stand("rocket", 2.2f, 4.1f, 7, 0, 0),
        Part.Repeat(4, i => Ball(.28f - i * .04f).At(4.1f + .1f * Sin(i * 2.4f), 6.72f - i * .33f)).Color(0xFFE6F2, MATT)];

    /// <summary>Of paper, each with a small flame.</summary>
    static Part[] SkyLanterns() => [.. new[] { (-4.2f, 10.4f, .8f), (-2.6f, 9.3f, .62f), (-1.5f, 11.5f, .7f), (-3.3f, 12, .5f) }.Select((l, i) =>
        (Lathe((0, .95f), (.4f, .9f), (.68f, .55f), (.66f, 0), (.48f, -.62f), (.42f, -.62f), (0, -.5f)).Blend(p => Mix(0xFFE06A, i % 2 == 0 ? 0xFF7A4A : 0xFF5FA0, p.Y * .6f + .45f), LACQUER)
            + Ring(.45f, .05f).Turn(x: 90).At(0, -.62f).Color(BRASS, LACQUER) + Eyes(.2f, .18f, .62f, .07f) + Smile(.12f, .02f, .64f, .028f)).Scale(l.Item3).At(l.Item1, l.Item2))];
}

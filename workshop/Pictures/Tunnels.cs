using static Tumblebox.Workshop.ScreenPictures;

namespace Tumblebox.Workshop;

/// <summary>Where the trains of offers come from. All have their mouth at the same place, towards the left: there the rails end.</summary>
static class Tunnels
{
    /// <summary>Where it is dark.</summary>
    const int INSIDE = 0x3A2A4A;

    public static IEnumerable<(string name, Func<Texture> draw)> pictures =>
        from tunnel in new (string name, Func<Part> build)[]
        {
            ("meadow", Meadow), ("winter", Igloo), ("spring", Egg), ("summer", SandCastle), ("sea", Whale), ("autumn", Leaves), ("spooky", Pumpkin), ("party", Cake),
            ("space", Moon), ("sweets", Sweets),
        }
        select ($"Shop/Tunnels/{tunnel.name}.png", (Func<Texture>)(() => Show(tunnel.build(), 400, 10)));

    /// <summary>Nothing of it lies lower than the rails.</summary>
    static Part OnGround(Part part) => part.Warp(static p => p with { Y = Max(p.Y, 0) });

    static Part Hill() => OnGround(Ball(1.25f, 1.05f, .8f).Coarse(1.8f).At(.2f, 0, -.2f));

    static Part Arch(float width, float height, float depth) => Prism(Outline.Smooth((-width, 0), (-width, 0), (width, 0), (width, 0), (width, height * .5f),
        (width * .6f, height * .88f), (0, height), (-width * .6f, height * .88f), (-width, height * .5f)), depth, .05f);

    static Part AtMouth(Part part) => part.Turn(y: -52).At(-.66f, 0, .3f);

    static Part Mouth(Func<Vector3, int> frame, int inside = INSIDE) => AtMouth(Arch(.56f, .94f, .6f).Coarse(1.6f).Paint(frame, SATIN) + Arch(.42f, .76f, .64f).Color(inside, MATT));

    static Part Mouth(int frame, int inside = INSIDE) => Mouth(_ => frame, inside);

    /// <summary>Small things stuck all over a hill, on the side that is seen.</summary>
    static Part Strewn(int count, Func<int, Part> thing) => Part.Repeat(count, i =>
    {
        var (up, round) = (.16f + i * 7 % count / (float)count * .72f, -50 + i * 137.5f % 150);
        return thing(i).At(0, 0, 1.02f).Turn(x: -up * 90, y: round).Scale(1.25f, 1.05f, .8f).At(.2f, 0, -.2f);
    });

    static Part Meadow() => Hill().Blend(static p => Mix(0x3FA843, 0x9BE062, p.Y * .9f), MATT) + Mouth(0xF3DDB6)
        + Scenery.Tree(.62f, .86f, 1, 0x3DAE4C, isCovered: false) + Scenery.Tree(.98f, .6f, .7f, 0x55C04A, isCovered: false)
        + Scenery.Stand("mushroom", .4f, .74f, 0, .7f, 0);

    static Part Igloo() => Hill().Coarse(1.6f).Paint(static p =>
        {
            const float ROW = .235f;
            var row = MathF.Floor(p.Y / ROW);
            var column = Atan2(p.X - .2f, p.Z + .2f) * 2.2f + row * .5f;
            return p.Y - row * ROW < .026f || column - MathF.Floor(column) < .06f ? 0x9CC4EE : 0xF2F8FF;
        }, SATIN)
        + Mouth(0xD8EAFF) + Scenery.Stand("penguin", .62f, .86f, 0, .72f, -16) + Scenery.Stand("pineTree", .6f, .34f, .98f, -.1f, 0);

    /// <summary>It lies in its nest.</summary>
    static Part Egg() =>
        OnGround(Ball(1.32f, .94f, .85f).Coarse(2.2f).Warp(static p => p with { Y = p.Y * (1 - .16f * p.X), Z = p.Z * (1 - .16f * p.X) }).At(.2f, .2f, -.2f)).Paint(static p =>
        {
            var wave = p.X + .1f * Abs(Sin(p.Y * 7));
            return wave is > -.1f and < .08f or > .92f and < 1.06f ? 0xFFF3A8 : wave is > .34f and < .66f ? 0x66C8F0 : wave is > .28f and < .72f ? WHITE : 0xFF8FC4;
        }, LACQUER)
        + Mouth(0xFFF3C4)
        + Part.Repeat(30, static i => Tube(.05f, (-.26f, .05f, 0), (0, .16f + i % 3 * .05f, .04f), (.28f, .04f, 0)).Turn(z: i % 5 * 9 - 18)
            .At(-.1f + i * .052f, .02f + i % 2 * .07f, .62f - .28f * MathF.Pow((i - 15) / 15f, 2)))
            .Paint(static p => Sin(p.X * 9 + p.Y * 14) > 0 ? 0x7CCB4A : 0x4FA838, MATT)
        + Scenery.Stand("chick", .5f, .66f, .04f, .86f, -14) + Scenery.Stand("tulip", .7f, 1.34f, 0, .3f, 0);

    static Part SandCastle()
    {
        const int SAND = 0xFFDD92;
        Part Tower(float x, float z, float radius, float height, int flag) => (Cone(radius * 1.12f, radius, height, .04f).At(0, height / 2)
                + Part.Repeat(7, i => Box(.11f, .14f, .09f, .02f).At(0, height + .04f, radius - .04f).Turn(y: i * 360 / 7f))).Blend(p => Mix(0xE3AE5C, SAND, p.Y * 1.3f), MATT).At(x, 0, z)
            + Tube(.022f, (x, height, z), (x, height + .46f, z)).Color(WHITE)
            + Prism(Outline.Polygon((0, 0), (.3f, -.11f), (0, -.22f)), .04f, .01f).At(x, height + .46f, z).Color(flag, LACQUER);
        return Box(1.7f, .7f, .9f, .06f).At(.2f, .35f, -.2f).Blend(static p => Mix(0xE3AE5C, SAND, p.Y * 1.3f), MATT)
            + Tower(.1f, -.3f, .4f, 1.06f, 0xF0343F) + Tower(1.05f, .1f, .32f, .84f, 0x2C86F5) + Mouth(0xF2C478)
            + Scenery.Stand("star", .26f, .42f, .3f, .28f, 0) + Scenery.Stand("crab", .42f, .42f, 0, .76f, 0) + Scenery.Stand("seashell", .26f, 1.3f, 0, .6f, 0);
    }

    /// <summary>She yawns, and the rails lie on her tongue.</summary>
    static Part Whale()
    {
        const int BACK = 0x2F7FE0, BELLY = 0xDDF1FF;
        return OnGround(Ball(1.24f, 1.02f, .82f).Coarse(1.8f).At(.16f, .06f, -.2f)).Paint(static p => p.Y < .26f + .05f * Sin(p.X * 5) ? BELLY : BACK, LACQUER)
            + AtMouth(Arch(.64f, .96f, .56f).Coarse(1.6f).Paint(static p => p.Y < .2f ? BELLY : 0x4C9BF2, LACQUER)
                + Arch(.5f, .8f, .6f).Color(0x8C1F4A, MATT) + Ball(.4f, .1f, .2f).At(0, .04f, .26f).Color(0xFF7F9C, SATIN))
            + (Ball(.15f, .17f, .09f).Color(WHITE, LACQUER) + Ball(.09f, .11f, .07f).At(-.03f, 0, .05f).Color(BLACK, LACQUER)
                + Ball(.035f).At(-.01f, .05f, .12f).Color(WHITE, LACQUER)).At(.16f, .72f, .56f)
            + Ball(.11f, .07f, .04f).At(.3f, .5f, .62f).Color(0xFF9DB8, SATIN)
            + (Tube((1.1f, .3f, -.2f, .34f), (1.44f, .5f, -.2f, .2f), (1.56f, .82f, -.2f, .12f))
                + Ball(.34f, .13f, .1f).Turn(z: 28).At(1.82f, 1.02f, -.2f) + Ball(.3f, .13f, .1f).Turn(z: -34).At(1.32f, 1.04f, -.2f)).Color(BACK, LACQUER)
            + (Tube(.06f, (.3f, 1.02f, -.1f), (.3f, 1.3f, -.1f), (.12f, 1.46f, -.1f), (-.06f, 1.34f, -.1f))
                + Tube(.06f, (.34f, 1.02f, -.1f), (.36f, 1.3f, -.1f), (.54f, 1.46f, -.1f), (.7f, 1.34f, -.1f))).Color(0x9BE4FF, LACQUER)
            + Part.Repeat(4, static i => Ball(.3f - .03f * i, .07f, .1f).At(-.02f + i * .46f, 0, .66f - .06f * i)).Color(0xBDF0FF, SATIN);
    }

    static Part Leaves() => Hill().Blend(static p => Mix(0xB04A18, 0xFFB03A, p.Y * .9f), MATT)
        + Strewn(64, static i => Ball(.13f, .085f, .02f).Turn(z: i * 47).Color(new[] { 0xF0742A, 0xFFC23A, 0xD9402A, 0xE89A30 }[i % 4], SATIN))
        + Mouth(static p => Sin(p.Y * 30 + Sin(p.X * 7)) > .5f ? 0x8A5228 : 0xA86C3A)
        + Scenery.Stand("owl", .62f, .42f, .92f, 0, 0) + Scenery.Stand("mushroom", .42f, .8f, 0, .72f, 0) + Scenery.Stand("acorn", .28f, .4f, 0, .8f, 0);

    static Part Pumpkin()
    {
        const int SKIN = 0xFF8A1C;
        Part Glowing(Outline outline) => Puff(outline, .1f).Color(0xFFE66A, LACQUER);
        return OnGround(Part.Repeat(11, static i => Ball(.5f, .62f, .5f).At(.68f, .5f).Turn(y: i * 360 / 11f)).Scale(1.06f, 1, .74f).At(.2f, 0, -.2f))
                .Blend(static p => Mix(0xC8480E, 0xFFAE3E, p.Y * .85f), SATIN)
            + Mouth(SKIN)
            + AtMouth(Part.Repeat(3, static i => Prism(Outline.Polygon((-.1f, 0), (.1f, 0), (0, -.2f)), .08f, .02f).At((i - 1) * .25f, i == 1 ? .76f : .66f, .33f)).Color(0xFFE66A, LACQUER))
            + Glowing(Outline.Polygon((-.16f, -.1f), (.16f, -.1f), (.02f, .16f))).Turn(y: 14).At(.44f, .66f, .62f)
            + Glowing(Outline.Polygon((-.16f, -.1f), (.16f, -.1f), (-.02f, .16f))).Turn(y: 30).At(.94f, .64f, .48f)
            + Tube((.2f, .96f, -.2f, .15f), (.22f, 1.2f, -.2f, .11f), (.4f, 1.34f, -.2f, .1f)).Color(0x4FAE3A, SATIN)
            + Scenery.Stand("cat", .6f, .98f, 0, .78f, -14) + Scenery.Stand("spider", .26f, .4f, 0, .84f, 0);
    }

    static Part Cake()
    {
        Part Tier(float radius, float height, float y, int sponge, int icing) => (Cylinder(radius, height, .05f).At(0, y + height / 2).Color(sponge, SATIN)
            + Cylinder(radius + .05f, .14f, .05f).At(0, y + height).Color(icing, LACQUER)
            + Part.Repeat(22, i => Tube(.065f, (0, y + height, radius + .01f), (0, y + height - .12f - i * 5 % 3 * .06f, radius + .01f)).Turn(y: i * 360 / 22f))
                .Color(icing, LACQUER)).Scale(1, 1, .72f).At(.2f, 0, -.2f);
        return Tier(1.2f, .62f, 0, 0xFFE0A8, 0xFF7DB8) + Tier(.74f, .34f, .66f, 0xFFE0A8, WHITE) + Mouth(0xFFC6E0)
            + Part.Repeat(4, static i => (Cylinder(.045f, .3f, .01f).At(0, .15f).Color(new[] { 0x4C9DFF, 0xFFD029, 0x35C94A, 0xF0343F }[i], LACQUER)
                + Ball(.05f, .09f, .05f).At(0, .38f).Color(0xFFC23A, LACQUER)).At(-.2f + i * .27f, 1.06f, -.1f))
            + Scenery.Stand("teddy", .56f, .9f, 0, .8f, -12);
    }

    static Part Moon() => Hill().Blend(static p => Mix(0x7A7EB4, 0xE4E6FA, p.Y * .9f), MATT)
        + Strewn(5, static i => Ring(.11f + i % 3 * .04f, .03f).Color(0xB4B8DC, MATT) + Coin(.09f + i % 3 * .04f, .03f).Color(0x8C90C0, MATT))
        + Mouth(0xA9F2FF, 0x1C1A5A) + Scenery.Stand("ufo", .46f, .7f, 1.1f, -.1f, 0) + Scenery.Stand("alien", .6f, .86f, 0, .74f, -14);

    static Part Sweets() => Hill().Paint(static p => p.Y > .5f + .1f * Sin(p.X * 9) + .06f * Sin(p.X * 17) ? 0xFF8CC4 : 0xC07A44, SATIN)
        + Strewn(34, static i => Tube(.026f, (-.06f, 0, 0), (.06f, 0, 0)).Turn(z: i * 53).Color(new[] { 0xFFD029, 0x4C9DFF, WHITE, 0x35C94A, 0x9249EA }[i % 5], LACQUER))
        + Mouth(static p => (int)MathF.Floor((Atan2(p.Y - .3f, p.X) + 9) * 3) % 2 == 0 ? 0xF0343F : WHITE)
        + Scenery.Stand("lollipop", .8f, .56f, .82f, -.1f, 0) + Scenery.Stand("gummyBear", .46f, .84f, 0, .72f, -10);
}

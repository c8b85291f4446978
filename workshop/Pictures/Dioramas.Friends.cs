namespace Tumblebox.Workshop;

/// <summary>Who says how hard a level of a holiday is: the harder, the taller and the prouder. Each holiday has its own.</summary>
static partial class Dioramas
{
    static void Friends()
    {
        foreach (var holiday in HOLIDAYS)
            for (var i = 1; i <= 3; i++)
                Cut($"{holiday.name}/figure{i}", 8, 1.2f, holiday.friend(i).Scale(.62f).At(0, -.6f));
    }

    /// <summary>The balls that stand on each other, the head last.</summary>
    static (float radius, float y)[] Pile(int balls) => balls switch { 1 => [(1, 1)], 2 => [(1, .9f), (.78f, 2.3f)], _ => [(1, .85f), (.84f, 2.15f), (.7f, 3.35f)] };

    static Part Face(float head, float top) => Eyes(head * .34f, top + head * .16f, head * .88f, head * .13f)
        + Smile(head * .34f, top - head * .42f, head * .9f, head * .045f)
        + Ball(head * .13f, head * .09f, .05f).At(head * .56f, top - head * .14f, head * .78f).Mirror().Color(0xFFB0CC, MATT);

    /// <summary>Both raised, with something at their ends.</summary>
    static Part Arms(int balls, Part hand, int color)
    {
        (float x, float y)[] way = balls switch
        {
            1 => [(.8f, 1), (1.16f, 1.12f), (1.4f, 1.5f), (1.42f, 1.62f)],
            2 => [(.8f, 1.2f), (1.22f, 1.32f), (1.46f, 1.7f), (1.48f, 1.82f)],
            _ => [(.672f, 2.2f), (1.16f, 2.32f), (1.21f, 3), (1.21f, 3.15f)],
        };
        return (Tube(.075f, (way[0].x, way[0].y, .1f), (way[1].x, way[1].y, .15f), (way[2].x, way[2].y, .2f)).Color(color, SATIN) + hand.At(way[3].x, way[3].y, .2f)).Mirror();
    }

    static Part Snowman(int balls)
    {
        var pile = Pile(balls);
        var (head, top) = pile[^1];
        var wool = balls switch { 1 => 0x35C94A, 2 => 0x2C86F5, _ => 0xF0343F };
        var body = Part.Group(pile.Select(b => Ball(b.radius, b.radius * .93f, b.radius * .95f).At(0, b.y))).Blend(p => Mix(0xC9D6FF, 0xFFFFFF, p.Y * .4f + .45f), SATIN);
        var nose = Cone(head * .15f, .015f, head * .66f, .02f).Turn(x: 90).At(0, top - head * .04f, head * 1.2f).Color(0xFF8A1C, SATIN);
        var buttons = Part.Group(pile[..^1].Select(b => Ball(.1f).At(0, b.y + .15f, b.radius * .95f) + Ball(.1f).At(0, b.y - .2f, b.radius * .93f))).Color(0x34407A, LACQUER);
        var scarf = balls == 1 ? Part.Group([]) : (Ring(head * .74f, .15f).Turn(x: 90).At(0, top - head * .78f)
            + Box(.3f, .72f, .14f, .07f).Turn(z: 12).At(head * .5f, top - head * 1.3f, head * .9f)).Color(wool, SATIN);
        var hat = balls switch
        {
            1 => (Ball(.78f, .62f, .72f).Warp(p => p with { Y = Max(p.Y, 0) }).Color(wool, SATIN) + Ring(.74f, .14f).Turn(x: 90).Color(0xFFFFFF, MATT)
                + Ball(.2f).At(0, .72f).Color(0xFFFFFF, MATT)).Turn(z: -10).At(.1f, 1.62f),
            2 => (Cylinder(.74f, .12f).Color(0x3B2F7A, SATIN) + Cylinder(.48f, .72f).At(0, .38f).Color(0x3B2F7A, SATIN)
                + Cylinder(.5f, .16f, .02f).At(0, .16f).Color(0xFFC21A, SATIN)).Turn(z: -8).At(.04f, 2.98f),
            _ => Trinkets.Crown().Scale(1, 1, 2.4f).At(0, 4.34f),
        };
        return body + Face(head, top) + nose + buttons + scarf + hat + Arms(balls, Ball(.2f, .23f, .2f).Color(wool, SATIN), BROWN);
    }

    /// <summary>On painted eggs. The braver it is, the higher it holds its ears.</summary>
    static Part Bunny(int balls)
    {
        const int FUR = 0xFFF7FB, SKIN = 0xFF9AC6;
        var pile = Pile(balls);
        var (head, top) = balls == 1 ? (.92f, 1.5f) : pile[^1];
        var fur = Ball(head, head * .9f, head * .95f).At(0, top).Blend(p => Mix(0xFFD0E4, FUR, (p.Y - top) * .8f + .8f), SATIN);
        var snout = Ball(head * .13f, head * .09f, .08f).At(0, top - head * .1f, head * .98f).Color(0xFF5C9E, SATIN);
        var up = (Ball(.23f, .72f, .14f).Color(FUR, SATIN) + Ball(.12f, .52f, .1f).At(0, -.02f, .09f).Color(SKIN, SATIN)).At(0, .5f);
        var bent = Tube((0, 0, 0, .17f), (.08f, .5f, 0, .22f), (.42f, .72f, .04f, .22f), (.72f, .42f, .08f, .16f)).Color(FUR, SATIN)
            + Tube((.3f, .62f, .2f, .09f), (.48f, .62f, .24f, .12f), (.66f, .42f, .24f, .08f)).Color(SKIN, SATIN);
        var hanging = Tube((0, 0, 0, .17f), (.5f, .16f, 0, .22f), (.94f, -.18f, .04f, .27f), (1.08f, -.74f, .08f, .22f)).Color(FUR, SATIN)
            + Tube((.82f, 0, .26f, .09f), (.98f, -.28f, .3f, .14f), (1.05f, -.68f, .3f, .1f)).Color(SKIN, SATIN);
        var ears = balls switch
        {
            1 => hanging.At(.34f, top + head * .72f).Mirror(),
            2 => up.Turn(z: 10).At(-.3f, top + head * .7f) + bent.At(.26f, top + head * .7f),
            _ => up.Turn(z: -16).At(.36f, top + head * .68f).Mirror(),
        };
        var eggs = balls == 1
            ? Egg(1.02f, .85f, 0x58B6F5, 0xFFE15A).Warp(p => p.Y > .8f ? p with { Y = .8f + .16f * Abs(Sin(4 * Atan2(p.X, p.Z))) } : p)
            : Part.Group(pile[..^1].Select((b, i) => i == balls - 2 ? Egg(b.radius, b.y, 0xFF7AB8, 0xFFF3A8) : Egg(b.radius, b.y, 0x58B6F5, 0xFFE15A)));
        var crown = balls == 3 ? Trinkets.Crown().Scale(.72f, .72f, 2).At(0, top + head * 1.12f, .3f) : Part.Group([]);
        var limbs = balls == 1 ? Ball(.2f, .17f, .16f).At(.5f, .92f, 1.05f).Mirror().Color(FUR, SATIN)
            : Ball(.4f, .2f, .3f).Turn(z: -8).At(.5f, .08f, .8f).Mirror().Color(FUR, SATIN) + Arms(balls, Ball(.2f, .23f, .2f).Color(FUR, SATIN), FUR);
        return eggs + fur + Face(head, top) + snout + ears + crown + limbs;
    }

    static Part Egg(float radius, float y, int shell, int band) => Ball(radius, radius * .95f, radius * .95f).Coarse(1.8f).At(0, y).Paint(p =>
    {
        var turn = Atan2(p.X, p.Z) * 1.9f;
        var height = (p.Y - y) / radius;
        var zigzag = height - .5f * Abs(turn - Floor(turn) - .5f);
        return zigzag is > -.3f and < .02f ? band : height is > .42f and < .56f or > -.62f and < -.5f ? 0xFFFFFF : shell;
    }, LACQUER);

    /// <summary>In a cup of wafer, one, two or three scoops.</summary>
    static Part IceCream(int balls)
    {
        var pile = balls switch { 1 => new[] { (radius: .95f, y: 1.34f) }, 2 => [(.95f, 1.15f), (.8f, 2.42f)], _ => [(.92f, 1.1f), (.8f, 2.24f), (.72f, 3.32f)] };
        var (head, top) = pile[^1];
        int[] flavours = [0xFF8DBB, 0xFFE9A0, 0x7FE0C0];
        var scoops = Part.Group(pile.Select((b, i) => (Ball(b.radius, b.radius * .93f, b.radius * .95f).At(0, b.y)
            + Part.Repeat(13, k => Ball(b.radius * .23f, b.radius * (.17f + .06f * (k % 2)), b.radius * .2f).At(0, b.y - b.radius * .66f, b.radius * .76f).Turn(y: k * 360 / 13f)))
            .Blend(p => Mix(Mix(flavours[balls - 1 - i], 0xC04070, .22f), Mix(flavours[balls - 1 - i], 0xFFFFFF, .3f), (p.Y - b.y) / b.radius * .5f + .6f), SATIN)));
        var cup = Turned(.06f, (.62f, -.1f), (1.02f, .72f)).Coarse(2).Paint(p =>
        {
            var turn = Atan2(p.X, p.Z) * 2.4f;
            return Abs(Fraction(turn + p.Y * 1.6f) - .5f) < .1f || Abs(Fraction(turn - p.Y * 1.6f) - .5f) < .1f ? 0xC9802F : 0xF2B45C;
        }, SATIN) + Ring(1.02f, .1f).Turn(x: 90).At(0, .72f).Color(0xE8A247, SATIN);
        var hat = balls switch
        {
            1 => (Ball(.27f).Color(0xF0243F, LACQUER) + Tube(.04f, (0, .2f, 0), (.08f, .42f, 0), (.26f, .56f, 0)).Color(0x5E9C2F, SATIN)).At(0, top + head * .98f, .1f),
            2 => (Cylinder(1.08f, .1f).Coarse(1.5f).Scale(1, 1, .8f).Color(0xFFD67A, MATT) + Ball(.6f, .62f, .56f).Warp(p => p with { Y = Max(p.Y, 0) }).Color(0xFFE09A, MATT)
                + Cylinder(.61f, .18f, .03f).At(0, .14f).Color(0xF0343F, SATIN)).Turn(z: -8).At(.04f, top + head * .66f),
            _ => Trinkets.Crown().Scale(1, 1, 2.4f).At(0, top + head * 1.4f),
        };
        return cup + scoops + Face(head, top + head * .1f) + hat + Arms(balls, Ball(.2f, .23f, .2f).Color(0xFFFFFF, SATIN), 0xD9954A);

        static float Fraction(float x) => x - Floor(x);
    }

    /// <summary>Hollowed out, with the wings of a bat.</summary>
    static Part Pumpkin(int balls)
    {
        var pile = Pile(balls);
        var (head, top) = pile[^1];
        var body = Part.Group(pile.Select(b => Loft(Outline.Polar(a => 1 - .12f * Pow(Abs(Cos(4 * a)), 6), 64), (.2f, -.76f), (.62f, -.86f), (1.02f, -.3f), (1, .3f), (.62f, .84f), (.2f, .74f))
            .Turn(y: 22.5f).Scale(b.radius).Blend(p => Mix(0xE0541A, 0xFFA63C, p.Y / b.radius * .5f + .55f), SATIN).At(0, b.y)));
        var grin = Puff(Outline.Smooth((-.5f, .12f), (-.2f, -.02f), (.2f, -.02f), (.5f, .12f), (.3f, -.26f), (0, -.36f), (-.3f, -.26f)), .12f);
        var face = Eyes(head * .36f, top + head * .2f, head * .92f, head * .15f)
            + (grin.Color(0x6A2408, SATIN) + grin.Scale(.8f, .74f, 1).At(0, -.03f, .05f).Color(0xFFE45A, LACQUER)
                + Box(.14f, .14f, .1f, .03f).At(-.14f, -.06f, .12f).Color(0xF07A22, SATIN)).Scale(head).At(0, top - head * .24f, head * .98f);
        var hat = balls switch
        {
            1 => Tube((0, 0, 0, .2f), (.02f, .24f, 0, .13f), (.2f, .46f, 0, .13f)).Color(0x4A8A2B, MATT).At(0, 1.76f) + Leaf(.7f, 0x4FAE3A).At(.04f, 1.86f, .2f)
                + Leaf(.6f, 0x4FAE3A).Scale(-1, 1, 1).At(-.04f, 1.86f, .2f),
            2 => (Cylinder(.98f, .12f, .05f).Coarse(1.5f).Scale(1, 1, .8f) + Tube((0, 0, 0, .56f), (.02f, .4f, 0, .36f), (.1f, .74f, 0, .2f), (.34f, .92f, 0, .09f), (.5f, .84f, 0, .05f))).Color(0x6A35B8, SATIN)
                .At(.04f, top + head * .78f) + Cylinder(.56f, .18f, .03f).At(.04f, top + head * .78f + .13f).Color(0xA6F05A, LACQUER),
            _ => Trinkets.Crown().Scale(1, 1, 2.4f).At(0, 4.34f),
        };
        var wing = Prism(Outline.Polygon((0, -.2f), (.2f, .34f), (.74f, .74f), (.8f, .1f), (.6f, .16f), (.46f, -.12f), (.26f, -.04f)), .12f, .04f).Color(0x6A35B8, SATIN);
        var shoulder = pile[^Math.Min(2, balls)];
        return body + face + hat + wing.Scale(balls == 3 ? 1.1f : .95f).At(shoulder.radius * .88f, shoulder.y + .12f, .1f).Mirror();
    }
}

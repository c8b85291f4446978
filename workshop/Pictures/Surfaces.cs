namespace Tumblebox.Workshop;

/// <summary>
/// The floors of the tray, and the ground around it, one pair for each stretch of levels. All of them are pale and quiet:
/// the toys are the colourful ones.
/// </summary>
static class Surfaces
{
    const int WIDTH = 768, HEIGHT = 1056, GROUND_WIDTH = 720, GROUND_HEIGHT = 1280;

    /// <summary>In units of the board: the floor is about so large.</summary>
    static readonly Vector2 FLOOR = new(6.9f, 9.5f), GROUND = new(12, 21.33f);

    /// <summary>What the screen shows of the ground's width.</summary>
    const float SCREEN = 8;

    static readonly (string name, Func<Vector2, Vector3> floor, Func<Vector2, Vector3> ground)[] ALL =
    [
        ("wood", Wood, p => Scatter(p, 0x5FA8F7, 0x74B6FC, 5, Figure.Disc(0, 0, .3f))),
        ("felt", p => Rgb(0x6CC7A0) * (.97f + .1f * Cloud(p * 1.2f) + .07f * (Noise(p * 60) - .5f)),
            p => Scatter(p, 0xF7B267, 0xFBC384, 5, Figure.Fill(Outline.Star(4, .36f, .17f)))),
        ("picnic", Picnic, p => Scatter(p, 0x7CCB73, 0x8DD784, 6, Figure.Fill(Outline.Polar(a => .2f + .09f * Cos(a * 5), 40)))),
        ("sand", Sand, Sea),
        ("tiles", Tiles, p => Scatter(p, 0xF59AC0, 0xF9AECD, 6, Figure.Fill(Keys.heart))),
        ("grass", Grass, p => Scatter(p, 0x62B9F0, 0x7CC8F6, 4, Figure.Disc(-.26f, -.06f, .22f) + Figure.Disc(0, .08f, .3f)
            + Figure.Disc(.28f, -.06f, .2f))),
        ("paper", Paper, p => Scatter(p, 0xFFCB5C, 0xFFD778, 6, Figure.Stroke(.1f, (-.3f, -.14f), (-.1f, .14f), (.1f, -.14f), (.3f, .14f)))),
        ("night", Night, p => Scatter(p, 0x34397F, 0x4A50A0, 5, Figure.Fill(Outline.Star(5, .32f, .15f)))),
    ];

    /// <summary>Floors of boards whose toys lie in heaps apart: what is land and what lies between. Their heaps are where the templates of shapes say.</summary>
    static readonly (string name, Func<Vector2, Vector3> land, Func<Vector2, Vector3> between, int shore, Figure figure)[] LANDS =
    [
        ("island", Sand, Sea, 0xFFF6E2, Figure.Disc(3.3f, 6.3f, 1.75f) + Figure.Disc(3.7f, 5.2f, 1.8f)),
        ("river", Grass, Sea, 0xF3DDAF, Figure.Rectangle(3.45f, 4.75f, 9, 12) - Figure.Curve(1.5f, (3.45f, -1), (3.2f, 1.5f), (3.75f, 4), (3.1f, 6.5f), (3.6f, 8.5f), (3.3f, 11))),
        ("moons", Moon, Night, 0xFFFBE8, Figure.Disc(1.65f, 7.95f, 1.35f) + Figure.Disc(5.3f, 5.8f, 1.3f) + Figure.Disc(1.75f, 3.2f, 1.4f)),
        ("garden", p => Rgb(0xDDB08A) * (.95f + .1f * Cloud(p * 3)), Grass, 0xFFF6E2,
            Figure.Rectangle(1.45f, 7.95f, 2.5f, 2.7f, .8f) + Figure.Rectangle(5.45f, 7.95f, 2.5f, 2.7f, .8f)
            + Figure.Rectangle(1.45f, 3.6f, 2.5f, 3.4f, .8f) + Figure.Rectangle(5.45f, 3.6f, 2.5f, 3.4f, .8f)),
        ("pool", Tiles, Sea, 0xFFFFFF, Figure.Rectangle(3.45f, 4.75f, 9, 12) - Figure.Rectangle(3.45f, 5.6f, 3.5f, 4, 1)),
        ("castle", p => Rgb(0xE8888F) * (.96f + .08f * Cloud(p * 2)), Paving, 0xFFF6E2, Figure.Rectangle(3.45f, 5.8f, 2.9f, 3.1f, .1f)),
    ];

    /// <param name="names">Only these; all of them when there is none.</param>
    public static void Make(string[] names)
    {
        foreach (var (name, land, between, shore, figure) in LANDS.Where(land => names.Length == 0 || names.Contains(land.name)))
        {
            Studio.SaveJpg($"Textures/Surfaces/{name}.jpg", Paint(WIDTH, HEIGHT, FLOOR, p =>
            {
                const float SHORE = .12f;
                var distance = figure.Distance(p) + .05f * (Cloud(p * 1.4f) - .5f);
                var inside = Vector3.Lerp(land(p), Rgb(shore), Math.Clamp((distance + SHORE) / .03f, 0, 1));
                return Vector3.Lerp(inside, between(p), Math.Clamp(distance / .03f, 0, 1));
            }));
        }
        foreach (var (name, floor, ground) in ALL.Where(surface => names.Length == 0 || names.Contains(surface.name)))
        {
            Studio.SaveJpg($"Textures/Surfaces/{name}.jpg", Paint(WIDTH, HEIGHT, FLOOR, floor));
            Studio.SaveJpg($"Textures/Surfaces/{name}Ground.jpg", Paint(GROUND_WIDTH, GROUND_HEIGHT, GROUND, ground));
        }
        Console.WriteLine("Surfaces made");
    }

    /// <summary>A ground whose light goes on beside the screen: five screens wide, and the painter's place is 0 to 1 on the middle one.</summary>
    public static Texture PaintWide(Func<Vector2, Vector3> painter) => Paint(2160, 936, new(5, 2.167f), p => painter(p - new Vector2(2, 0)));

    /// <param name="size">What the picture covers; the painter is asked for the colours of its points.</param>
    public static Texture Paint(int width, int height, Vector2 size, Func<Vector2, Vector3> painter)
    {
        var pixels = new Color32[width * height];
        Parallel.For(0, height, y =>
        {
            for (var x = 0; x < width; x++)
            {
                var color = Vector3.Zero;
                for (var i = 0; i < 4; i++)
                    color += painter(new Vector2((x + .25f + i % 2 * .5f) / width, (y + .25f + i / 2 * .5f) / height) * size) / 4;
                color = Vector3.Clamp(color, Vector3.Zero, Vector3.One) * 255;
                pixels[y * width + x] = new((byte)Round(color.X), (byte)Round(color.Y), (byte)Round(color.Z), 255);
            }
        });
        var picture = new Texture(width, height);
        picture.SetPixels(pixels);
        return picture;
    }

    static Vector3 Wood(Vector2 p)
    {
        const float PLANK = .95f;
        var row = Floor(p.Y / PLANK);
        var along = p.X + Random(new(row, 3)) * 9;
        var figure = Cloud(new Vector2(along * .35f, p.Y * 2.4f + row * 7));
        var rings = .5f + .5f * Sin(figure * 22 + p.Y * 5);
        var joint = Abs(Fraction(along / 4.3f) - .5f) * 4.3f;
        var groove = Math.Clamp(Min(Min(Fraction(p.Y / PLANK), 1 - Fraction(p.Y / PLANK)) * PLANK, joint) / .025f, 0, 1);
        return Rgb(0xEBC793) * (.94f + .07f * Random(new(row, Floor(along / 4.3f + .5f))) + .045f * rings * rings) * (.74f + .26f * groove);
    }

    static Vector3 Picnic(Vector2 p)
    {
        const float CHECK = .69f;
        var stripes = (Fraction(p.X / CHECK / 2) < .5f ? 1 : 0) + (Fraction(p.Y / CHECK / 2) < .5f ? 1 : 0);
        var weave = .012f * (Sin(p.X * 130) + Sin(p.Y * 130));
        return Vector3.Lerp(Rgb(0xFFF6EA), Rgb(0xF59C9C), stripes * .36f) * (.985f + weave + .02f * Cloud(p));
    }

    static Vector3 Sand(Vector2 p)
    {
        var wave = Sin((p.Y + .5f * Cloud(p * .5f) + .12f * Sin(p.X * 1.3f)) * 7.5f);
        return Rgb(0xF3DDAF) * (.97f + .035f * wave + .05f * (Noise(p * 55) - .5f) + (Random(Cell(p * 38)) > .993f ? -.09f : 0));
    }

    static Vector3 Sea(Vector2 p)
    {
        var wave = Sin((p.Y + .16f * Sin(p.X * 2.6f)) * 4.2f);
        return Vector3.Lerp(Rgb(0x3FB8DA), Rgb(0x63CDE6), Math.Clamp((wave - .55f) * 5, 0, 1));
    }

    static Vector3 Tiles(Vector2 p)
    {
        const float TILE = 1.15f;
        var q = new Vector2(p.X / TILE, p.Y / TILE + .13f);
        var cell = Cell(q);
        var inside = Vector2.Abs(q - cell - new Vector2(.5f)) * TILE;
        var edge = Figure.Rectangle(0, 0, TILE - .07f, TILE - .07f, .12f).Distance(inside);
        var tile = Rgb((cell.X + cell.Y) % 2 == 0 ? 0xB9E4EA : 0xD9F1F2) * (.985f + .03f * Random(cell));
        var shine = Math.Clamp((edge + .05f) / .04f, 0, 1) * (q.Y - cell.Y - (q.X - cell.X)) * .07f;
        return edge > 0 ? Rgb(0xF4FAF9) * .93f : tile * (1 + shine);
    }

    static Vector3 Grass(Vector2 p)
    {
        var blades = Noise(new Vector2(p.X * 34, p.Y * 9 + 3 * Noise(p * 3)));
        var meadow = Rgb(0x93D377) * (.93f + .1f * Cloud(p * .8f) + .09f * (blades - .5f));
        var cell = Cell(p / .9f);
        if (Random(cell + new Vector2(5, 1)) < .62f)
            return meadow;
        var daisy = p - (cell + new Vector2(.25f + .5f * Random(cell), .25f + .5f * Random(cell + Vector2.One))) * .9f;
        var petals = .075f + .025f * Cos(Atan2(daisy.Y, daisy.X) * 6);
        return daisy.Length() < .03f ? Rgb(0xFFDD6E) : daisy.Length() < petals ? Rgb(0xEFFBE4) : meadow;
    }

    static Vector3 Paper(Vector2 p)
    {
        const float SQUARE = .46f;
        var line = Min(Abs(Fraction(p.X / SQUARE) - .5f), Abs(Fraction(p.Y / SQUARE) - .5f)) * SQUARE;
        return Vector3.Lerp(Rgb(0xA9CDEB), Rgb(0xFCF9EF), Math.Clamp((line - .006f) / .014f, 0, 1)) * (.985f + .02f * Cloud(p)
            + .014f * (Noise(p * 70) - .5f));
    }

    static Vector3 Moon(Vector2 p)
    {
        const float CRATER = .62f;
        var cell = Cell(p / CRATER);
        var crater = (p - (cell + new Vector2(.35f + .3f * Random(cell), .35f + .3f * Random(cell + Vector2.One))) * CRATER).Length() - .1f - .08f * Random(cell * 2);
        return Rgb(0xF4E3A6) * (.96f + .08f * Cloud(p * 2) - .08f * Math.Clamp(-crater / .03f, 0, 1));
    }

    static Vector3 Paving(Vector2 p)
    {
        const float STONE = .6f;
        var row = Floor(p.Y / STONE);
        var x = p.X / STONE / 1.5f + row % 2 * .5f;
        var joint = Min(Min(Fraction(x), 1 - Fraction(x)) * 1.5f, Min(Fraction(p.Y / STONE), 1 - Fraction(p.Y / STONE))) * STONE;
        return Rgb(0xC9D3E3) * (.95f + .07f * Random(new(Floor(x), row))) * (.88f + .12f * Math.Clamp(joint / .03f, 0, 1));
    }

    static Vector3 Night(Vector2 p)
    {
        var sky = Vector3.Lerp(Rgb(0x5560B4), Rgb(0x6E6CC4), Cloud(p * .6f));
        var cell = Cell(p / .8f);
        var star = (p - (cell + new Vector2(.2f + .6f * Random(cell), .2f + .6f * Random(cell + Vector2.One))) * .8f) / (.3f
            + .7f * Random(cell * 3));
        var glow = Math.Clamp(1 - (Sqrt(Abs(star.X)) + Sqrt(Abs(star.Y))) / .42f, 0, 1);
        return Vector3.Lerp(sky, Rgb(0xD9D8FF), Min(1, glow * 2.4f) * .7f);
    }

    /// <summary>One figure again and again, a little lighter than its ground, each row moved by half.</summary>
    /// <param name="across">How many the screen is wide. A whole number: beside it the ground goes on as in a mirror, and figures would run into each other.</param>
    static Vector3 Scatter(Vector2 p, int ground, int sign, int across, Figure figure)
    {
        var distance = SCREEN / across;
        var row = Floor(p.Y / distance);
        var x = (p.X - GROUND.X / 2) / distance + (row % 2 == 0 ? 0 : .5f);
        var place = new Vector2(x - Floor(x) - .5f, p.Y / distance - row - .5f) * distance;
        var turn = (Random(new(Floor(x), row)) - .5f) * .7f;
        place = new(place.X * Cos(turn) - place.Y * Sin(turn), place.X * Sin(turn) + place.Y * Cos(turn));
        return Vector3.Lerp(Rgb(sign), Rgb(ground), Math.Clamp(figure.Distance(place) / .02f + .5f, 0, 1));
    }

    public static Vector3 Rgb(int color) => new Vector3(color >> 16 & 255, color >> 8 & 255, color & 255) / 255;

    static Vector2 Cell(Vector2 p) => new(Floor(p.X), Floor(p.Y));

    static float Fraction(float value) => value - Floor(value);

    /// <summary>The same for the same point, 0 to 1.</summary>
    static float Random(Vector2 cell)
    {
        var hash = (uint)((int)Floor(cell.X + .5f) * 374761393 + (int)Floor(cell.Y + .5f) * 668265263);
        hash = (hash ^ hash >> 13) * 1274126177;
        return (hash ^ hash >> 16) / (float)uint.MaxValue;
    }

    static float Noise(Vector2 p)
    {
        var cell = Cell(p);
        var t = p - cell;
        t = t * t * (new Vector2(3) - 2 * t);
        float At(float x, float y) => Random(cell + new Vector2(x, y));
        return (At(0, 0) * (1 - t.X) + At(1, 0) * t.X) * (1 - t.Y) + (At(0, 1) * (1 - t.X) + At(1, 1) * t.X) * t.Y;
    }

    public static float Cloud(Vector2 p) => (Noise(p) * 8 + Noise(p * 2.1f) * 4 + Noise(p * 4.3f) * 2 + Noise(p * 8.7f)) / 15;
}

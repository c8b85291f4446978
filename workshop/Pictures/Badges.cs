using static Tumblebox.Workshop.Symbols;

namespace Tumblebox.Workshop;

/// <summary>The badges that teams choose from: every sign on every plate, each time in another colour.</summary>
static class Badges
{
    const int COUNT = 110, SIZE = 128;

    static readonly Outline[] PLATES =
    [
        Keys.shield, Outline.Circle(.37f), Outline.Rectangle(.68f, .68f, .15f), Outline.Polar(a => .36f + .025f * Cos(a * 9), 72),
        Outline.Polygon([.. Enumerable.Range(0, 6).Select(i => (.4f * Sin(i * PI / 3), .4f * Cos(i * PI / 3)))]),
    ];

    static readonly int[] COLORS = [RED, 0x2C86F5, 0x2FB548, 0xFF8A1C, 0x8A3FF0, 0xF2458F, 0x12B5A5, 0x3B47B8, 0xE0A400, 0x7A5A48, 0x5BA91F];

    static readonly Figure[] SIGNS =
    [
        Figure.Fill(Keys.heart), Figure.Fill(Outline.Star(5, .42f, .2f)), Helpers.bolt.Grow(.04f), music, cloud, home, lens, thumb, gear, infinity, bubble,
        Figure.Fill(Outline.Polygon((-.42f, -.3f), (.42f, -.3f), (.5f, .32f), (.22f, .02f), (0, .44f), (-.22f, .02f), (-.5f, .32f))).Grow(.03f),
        Figure.Fill(Outline.Smooth((0, .56f), (0, .56f), (.34f, -.06f), (.24f, -.38f), (0, -.46f), (-.24f, -.38f), (-.34f, -.06f))),
        Figure.Disc(0, 0, .46f) - Figure.Disc(.22f, .12f, .38f),
        Figure.Fill(Outline.Polygon((0, .5f), (.42f, 0), (0, -.5f), (-.42f, 0))),
        Figure.Fill(Outline.Polar(a => .33f + .14f * Cos(a * 5), 60)) - Figure.Disc(0, 0, .11f),
        Figure.Disc(0, 0, .26f) + Ray(0) + Ray(1) + Ray(2) + Ray(3),
        Figure.Disc(0, -.14f, .26f) + Figure.Disc(-.34f, .1f, .13f) + Figure.Disc(-.13f, .32f, .13f) + Figure.Disc(.13f, .32f, .13f) + Figure.Disc(.34f, .1f, .13f),
        Figure.Disc(0, .24f, .24f) - Figure.Disc(0, .24f, .09f) + Figure.Stroke(.15f, (0, .04f), (0, -.46f)) + Figure.Stroke(.13f, (0, -.4f), (.2f, -.4f)),
        Figure.Stroke(.15f, (0, .42f), (0, -.4f)) + Figure.Curve(.15f, (-.4f, -.08f), (-.3f, -.34f), (0, -.44f), (.3f, -.34f), (.4f, -.08f)) + Figure.Stroke(.13f, (-.2f, .2f), (.2f, .2f)),
        Figure.Stroke(.17f, (-.42f, -.2f), (0, .2f), (.42f, -.2f)) + Figure.Stroke(.17f, (-.42f, .1f), (0, .5f), (.42f, .1f)), plus,
    ];

    static Figure Ray(int i) => Figure.Stroke(.1f, (.5f * Cos(i * PI / 4), .5f * Sin(i * PI / 4)), (-.5f * Cos(i * PI / 4), -.5f * Sin(i * PI / 4)));

    public static void Make()
    {
        var badges = Enumerable.Range(0, COUNT).AsParallel().AsOrdered().Select(i => Assembly.Still(Badge(i % SIGNS.Length, i / SIGNS.Length), 1)).ToList();
        for (var i = 0; i < COUNT; i++)
            Studio.SavePng($"Teams/TeamsBadges/BadgeIcon{i + 1}.png", ModelPicture.Draw(badges[i], SIZE));
        Console.WriteLine($"{COUNT} badges made");
    }

    static Part Badge(int sign, int plate)
    {
        var color = COLORS[(sign + plate * 3) % COLORS.Length];
        Part Plate(float size, float depth) => Prism(PLATES[plate], depth, .06f).Scale(size, size, 1);
        return Plate(2.1f, .2f).Color(0xFFD45A, LACQUER) + Plate(1.82f, .3f).Color(color, LACQUER) + Mark(SIGNS[sign]).Scale(.88f, .88f, .5f).At(0, 0, .15f);
    }
}

namespace Tumblebox.Workshop;

/// <summary>
/// The toys of the weeks: each is one of the heap that looks at you. It does so from both sides, or nobody could tell it from the others when it lies on
/// its face.
/// </summary>
static class WeekToys
{
    /// <summary>Where its eyes are and how large, then the mouth's width and where it is.</summary>
    static readonly (string toy, (float x, float y, float z, float size) eyes, (float width, float y, float z) mouth)[] FACES =
    [
        ("strawberry", (.17f, .1f, .36f, .135f), (.1f, -.17f, .37f)),
        ("cupcake", (.15f, -.19f, .33f, .115f), (.08f, -.39f, .36f)),
        ("pineapple", (.16f, .1f, .34f, .135f), (.1f, -.14f, .43f)),
        ("donut", (.2f, .36f, .2f, .13f), (.13f, -.44f, .25f)),
        ("watermelon", (.2f, -.2f, .2f, .13f), (.1f, -.46f, .23f)),
        ("cactus", (.11f, .38f, .17f, .095f), (.07f, .2f, .25f)),
        ("avocado", (.12f, .2f, .07f, .095f), (.06f, .07f, .11f)),
        ("seashell", (.2f, .08f, .2f, .13f), (.11f, -.16f, .25f)),
        ("lemon", (.17f, .1f, .33f, .13f), (.1f, -.14f, .42f)),
        ("goldenEgg", (.15f, .06f, .31f, .12f), (.09f, -.17f, .42f)),
        ("pumpkin", (.21f, .06f, .44f, .15f), (.14f, -.2f, .52f)),
        ("snowflake", (.15f, .06f, .14f, .135f), (.1f, -.16f, .17f)),
    ];

    public static IEnumerable<string> names => FACES.Select(f => f.toy);

    public static IEnumerable<Special> Make(Toy goldenEgg) => FACES.Select(f =>
    {
        var toy = f.toy == "goldenEgg" ? goldenEgg : ToyShop.toys.First(t => t.id == f.toy).toy;
        // That one is too thin for a face that can be seen in a heap full of others.
        var body = f.toy == "snowflake" ? toy.part + Prism(Outline.Circle(.36f, 6), .3f, .05f).Color(0x6CCBFF, LACQUER) : toy.part;
        var face = GoggleEyes(f.eyes.x, f.eyes.y, f.eyes.z, f.eyes.size) + Smile(f.mouth.width * 1.2f, f.mouth.y, f.mouth.z, .024f);
        return new Special(IdOf(f.toy), "weekly", toy with { part = body + face.MirrorBack(), size = toy.size * 1.12f, view = (8, -12) });
    });

    public static string IdOf(string toy) => $"week{char.ToUpperInvariant(toy[0])}{toy[1..]}";
}

using static Tumblebox.Workshop.Symbols;
using static Tumblebox.Workshop.Trinkets;

namespace Tumblebox.Workshop;

/// <summary>The little pictures that players write to each other, by their place in Unicode: fonts with colours can't be drawn, and not every machine has one.</summary>
static class Emoji
{
    const int SIZE = 96;
    const int SKIN = 0xFFBE22, INK = 0x4A2A12, BLUSH = 0xFF8F6B, TEAR = 0x4DB8FF;

    static readonly (int character, Func<Part> draw)[] ALL =
    [
        (0x1F600, () => Face(eyes, grin)), (0x1F603, () => Face(eyes, grin)), (0x1F604, () => Face(happyEyes, grin)), (0x1F601, () => Face(happyEyes, teeth) + Plate(teeth.Grow(-.035f), .42f, .02f).Color(WHITE)),
        (0x1F606, () => Face(tightEyes, grin)), (0x1F605, () => Face(happyEyes, grin) + Drop(.46f, .4f, .8f)),
        (0x1F602, () => Face(happyEyes, grin) + Drop(.5f, .02f, 1.1f).Mirror()), (0x1F923, () => (Face(tightEyes, grin) + Drop(.5f, .02f, 1.1f).Mirror()).Turn(z: 24)),
        (0x1F642, () => Face(eyes, smile)), (0x1F60A, () => Face(happyEyes, smile) + Cheeks()), (0x263A, () => Face(happyEyes, smile) + Cheeks()),
        (0x1F607, () => Face(happyEyes, smile) + Tube(.05f, (.4f, 0, 0), (0, 0, .2f), (-.4f, 0, 0), (0, 0, -.2f), (.4f, 0, 0)).At(0, .76f).Color(TEAR)),
        (0x1F609, () => Face(wink, smile)), (0x1F61C, () => Face(wink, smile) + Tongue()), (0x1F60B, () => Face(happyEyes, smile) + Tongue()),
        (0x1F60D, () => Face(grin) + Heart(0xF0343F).Scale(.3f).At(.24f, .14f, .2f).Mirror()), (0x1F929, () => Face(grin) + Star(0xFF6A3D).Scale(.32f).At(.24f, .14f, .2f).Mirror()),
        (0x1F970, () => Face(happyEyes, smile) + Cheeks() + Heart(0xFF4F6E).Scale(.28f).At(.5f, .42f, .24f).Mirror() + Heart(0xFF4F6E).Scale(.24f).At(-.5f, -.4f, .24f)),
        (0x1F618, () => Face(wink, pout) + Heart(0xF0343F).Scale(.26f).At(.34f, -.22f, .24f)),
        (0x1F60E, () => Face(smile) + Plate(Figure.Rectangle(-.24f, .12f, .42f, .28f, .1f) + Figure.Rectangle(.24f, .12f, .42f, .28f, .1f) + Figure.Stroke(.07f, (-.56f, .2f), (.56f, .2f)), .4f, .03f).Color(0x23264A, 1)),
        (0x1F914, () => Face(eyes, doubt) + Mark(thumb).Scale(.4f).At(-.2f, -.5f, .28f).Color(0xFFB01F)),
        (0x1F610, () => Face(eyes, flat)), (0x1F644, () => Face(Figure.Disc(-.22f, .22f, .07f) + Figure.Disc(.22f, .22f, .07f), flat)), (0x1F60F, () => Face(eyes, doubt)),
        (0x1F62E, () => Face(eyes, round)), (0x1F631, () => Face(0x8FB4FF, eyes.Grow(.03f), Figure.Disc(0, -.28f, .17f))),
        (0x1F641, () => Face(eyes, frown)), (0x1F622, () => Face(eyes, frown) + Drop(-.24f, -.12f, .9f)), (0x1F625, () => Face(eyes, frown) + Drop(.46f, .4f, .8f)),
        (0x1F62D, () => Face(shutEyes, Figure.Disc(0, -.3f, .13f)) + Box(.13f, .5f, .06f, .03f).At(.24f, -.2f, .17f).Mirror().Color(TEAR)),
        (0x1F634, () => Face(shutEyes, round) + Mark(Line((-.3f, .3f), (.3f, .3f), (-.3f, -.3f), (.3f, -.3f))).Scale(.4f).At(.5f, .5f, .2f).Color(0x3F7BEA)),
        (0x1F621, () => Face(0xF2503C, eyes + Figure.Stroke(.07f, (-.34f, .36f), (-.12f, .26f)) + Figure.Stroke(.07f, (.34f, .36f), (.12f, .26f)), frown)),
        (0x1F973, () => Face(happyEyes, smile) + Cone(.3f, .02f, .6f).Turn(z: -20).At(.26f, .76f).Color(0x8A3FF0) + Ball(.09f).At(.37f, 1.06f).Color(0xFF4FA0)),
        (0x1F44D, () => Mark(thumb).Color(SKIN)), (0x1F44E, () => Mark(thumb).Turn(x: 180).Color(SKIN)), (0x1F44B, () => Palm(SKIN).Turn(z: 18)),
        (0x1F44F, () => Palm(0xF2A31A).Turn(z: 26).At(-.16f, .06f) + Palm(SKIN).Turn(z: -4).At(.16f, -.1f, .3f)), (0x1F64C, () => Palm(SKIN).Scale(.7f).Turn(z: -12).At(-.46f, 0).Mirror()),
        (0x2764, () => Heart(0xFF2F4E)), (0x1F499, () => Heart(0x2C86F5)), (0x1F49A, () => Heart(0x35C94A)), (0x1F49B, () => Heart(0xFFC814)), (0x1F49C, () => Heart(0x8A3FF0)), (0x1F9E1, () => Heart(0xFF8A1F)),
        (0x1F495, () => Heart(0xFF5A8C).Scale(.8f).At(-.2f, -.14f) + Heart(0xFF5A8C).Scale(.5f).At(.46f, .42f)),
        (0x2B50, () => Star()), (0x1F31F, () => Star() + Rays(0xFFE36E).Scale(.9f)), (0x2728, () => Spark(.9f, -.14f, -.1f) + Spark(.5f, .5f, .44f) + Spark(.4f, .46f, -.5f)),
        (0x1F525, Flame), (0x26A1, () => Helpers.LightningBolt().part), (0x1F381, () => Gift(0xF0343F, 0xFFD029).Turn(14, -20)), (0x1F3C6, () => Cup(0xFFC21A)), (0x1F451, Crown),
        (0x23F0, Clock), (0x1F4AF, () => Mark(Figure.Stroke(.17f, (-.72f, .28f), (-.72f, -.28f)), Zero(-.26f), Zero(.42f)).Color(0xF0343F)),
        (0x1F389, () => Cone(.34f, .04f, .9f).Turn(z: 140).At(-.2f, -.2f).Color(0xFFC21A) + Part.Repeat(9, i => Ball(.07f + i % 2 * .03f).At(.06f + i % 3 * .27f + i / 3 % 2 * .1f, .1f + i / 3 * .24f + i % 3 * .06f, i % 2 * .1f).Color(i % 3 == 0 ? 0xFF4FA0 : i % 3 == 1 ? 0x35A8F5 : 0x35C94A))),
        .. new (int, string)[]
        {
            (0x1F34E, "apple"), (0x1F34C, "banana"), (0x1F680, "rocket"), (0x1F388, "balloon"), (0x1F986, "duck"), (0x1F43C, "panda"), (0x1F984, "unicorn"), (0x1F427, "penguin"), (0x1F9F8, "teddy"),
        }.Select(static toy => (toy.Item1, (Func<Part>)(() => Scenery.Stand(toy.Item2, 1.4f, 0, 0, 0, 0)))),
    ];

    static Figure eyes => Both(x => Figure.Stroke(.14f, (x, .08f), (x, .18f)));
    static Figure happyEyes => Both(x => Bow(x, .08f, .11f, .12f));
    static Figure shutEyes => Both(x => Bow(x, .15f, .11f, -.1f));
    static Figure tightEyes => Figure.Stroke(.08f, (-.34f, .22f), (-.14f, .12f), (-.34f, .02f)) + Figure.Stroke(.08f, (.34f, .22f), (.14f, .12f), (.34f, .02f));
    static Figure wink => Figure.Stroke(.14f, (-.22f, .08f), (-.22f, .18f)) + Bow(.22f, .08f, .12f, .12f);
    static Figure smile => Bow(0, -.13f, .29f, -.2f);
    static Figure frown => Bow(0, -.35f, .22f, .15f);
    static Figure grin => Figure.Disc(0, -.1f, .32f) & Figure.Rectangle(0, -.32f, .8f, .44f, .03f);
    static Figure teeth => Figure.Rectangle(0, -.24f, .56f, .2f, .08f);
    static Figure flat => Figure.Stroke(.08f, (-.2f, -.24f), (.2f, -.24f));
    static Figure doubt => Figure.Curve(.08f, (-.16f, -.26f), (.06f, -.26f), (.24f, -.16f));
    static Figure round => Figure.Disc(0, -.26f, .1f);
    static Figure pout => Figure.Curve(.07f, (-.02f, -.12f), (.08f, -.18f), (0, -.24f), (.08f, -.3f), (-.02f, -.36f));

    public static void Make()
    {
        var models = ALL.AsParallel().AsOrdered().Select(e => (e.character, model: Assembly.Still(e.draw(), 1.2f))).ToList();
        foreach (var (character, model) in models)
            Studio.SavePng($"Textures/Emoji/{character:x}.png", ModelPicture.Draw(model, SIZE, new(0, 0, 0)));
        Console.WriteLine($"{models.Count} emoji made");
    }

    /// <summary>A part of a circle, from one end to the other.</summary>
    static Figure Bow(float x, float y, float half, float height) =>
        Figure.Stroke(.08f, [.. Enumerable.Range(0, 13).Select(i => (x + half * (i / 6f - 1), y + height * (1 - MathF.Pow(i / 6f - 1, 2))))]);

    static Figure Zero(float x) => Figure.Disc(x, 0, .3f) - Figure.Disc(x, 0, .13f);

    static Part Palm(int skin) => Plate(Figure.Rectangle(0, -.24f, .66f, .6f, .2f) + Figure.Stroke(.18f, (-.24f, -.1f), (-.32f, .42f)) + Figure.Stroke(.18f, (-.08f, 0), (-.1f, .6f))
        + Figure.Stroke(.18f, (.1f, 0), (.12f, .58f)) + Figure.Stroke(.17f, (.25f, -.1f), (.33f, .4f)) + Figure.Stroke(.19f, (.2f, -.36f), (.58f, -.06f)), .26f, .08f).Color(skin, 1);

    static Figure Both(Func<float, Figure> eye) => eye(-.22f) + eye(.22f);

    static Part Face(params Figure[] features) => Face(SKIN, features);

    static Part Face(int skin, params Figure[] features) => Plate(Figure.Disc(0, 0, .64f), .32f, .14f).Color(skin, 1) + Part.Group(features.Select(f => Plate(f, .38f, .02f).Color(INK, 1)));

    static Part Cheeks() => Ball(.12f, .08f, .03f).At(.38f, -.06f, .17f).Mirror().Color(BLUSH);

    static Part Tongue() => Plate(Figure.Rectangle(.04f, -.36f, .2f, .26f, .09f), .42f, .04f).Color(0xFF5A78);

    static Part Drop(float x, float y, float size) => (Ball(.1f).At(0, -.04f) + Cone(.09f, .01f, .18f).At(0, .1f)).Scale(size).At(x, y, .24f).Color(TEAR);

    static Part Spark(float size, float x, float y) => Puff(Outline.Star(4, .6f, .2f), .3f).Scale(size).At(x, y).Color(0xFFD029);
}

namespace Tumblebox.Workshop;

/// <summary>What live events ask the player to collect. A holiday's items come one a step, so each must look like more than the last.</summary>
static class Treasures
{
    const int PINE = 0x1F8F45, RIBBON = 0xE8202E;

    static Part Bow(float size) => ((Ring(.15f, .06f).Scale(1.2f, .8f, 1).Turn(z: 24).At(.2f, .05f)
        + Tube(.055f, (.02f, 0, 0), (.16f, -.24f, .04f))).Mirror() + Ball(.09f)).Scale(size).Color(RIBBON, LACQUER);

    public static Toy Snowball() => new(
        (Ball(.34f).At(-.32f, -.2f) + Ball(.34f).At(.32f, -.2f, .04f)
            + Ball(.34f).At(0, .3f, .02f)).Blend(p => Mix(0x9CCBFF, 0xFFFFFF, p.Y * .8f + .75f), SATIN),
        Box(.08f, .34f, .06f, .02f).AroundClock(3).At(0, .3f, .34f).Color(0x3E9BF0, LACQUER)) { view = (6, 0) };

    public static Toy Bauble() => new(
        Ball(.44f).Paint(p => Abs(p.Y + .05f * Sin(Atan2(p.X, p.Z) * 10)) < .1f ? 0xFFF0A0 : 0xE0218A, LACQUER),
        Cylinder(.14f, .16f, .02f).At(0, .46f).Color(GOLD, LACQUER), Ring(.11f, .04f).At(0, .62f).Color(GOLD, LACQUER));

    public static Toy JingleBells() => new(
        (Ball(.27f).Color(GOLD, LACQUER) + Box(.055f, .26f, .06f, .02f).At(0, -.06f, .25f).Color(BROWN) + Ball(.06f).At(0, .06f, .25f).Color(BROWN))
            .Turn(z: 24).At(.29f, -.14f).Mirror(), Bow(1.3f).At(0, .26f, .1f));

    public static Toy Wreath() => new(
        Ring(.42f, .17f).Color(PINE, SATIN), Ball(.12f).At(0, .42f, .1f).AroundClock(10, 18).Color(0x2BAE55, SATIN),
        Ball(.075f).At(0, .42f, .2f).AroundClock(5, 36).Color(GOLD, LACQUER), Bow(1.1f).At(0, -.42f, .2f));

    public static Toy Stocking() => new(
        Clay.Rod((0, .3f, 0), (0, -.2f, 0), .2f, .19f).Melt(Clay.Rod((0, -.28f, 0), (.32f, -.34f, 0), .2f, .17f), .1f).Fire()
            .Paint(p => p.X > .26f || p.Y < -.2f && p.X < -.06f ? 0x1FA34F : RIBBON, SATIN),
        Cylinder(.28f, .22f, .08f).At(0, .42f).Color(WHITE, MATT), Bow(.7f).At(0, .18f, .24f).Color(GOLD, LACQUER));

    public static Toy HotCocoa() => new(
        Lathe((0, -.4f), (.3f, -.4f), (.38f, -.2f), (.38f, .26f), (.3f, .26f), (0, .22f))
            .Paint(p => Abs(p.Y + .06f) < .1f ? WHITE : 0x12A05A, LACQUER),
        Ring(.17f, .06f).At(.42f, -.08f).Color(0x12A05A, LACQUER), Cylinder(.32f, .04f).At(0, .24f).Color(0x6B3A1E),
        Ball(.14f, .1f, .14f).At(.1f, .3f, .08f).Color(WHITE) + Ball(.13f, .1f, .13f).At(-.12f, .29f, .1f).Color(0xFFC4DC),
        Tube(.05f, (-.08f, .2f, -.1f), (-.18f, .66f, -.12f), (-.3f, .72f, -.12f), (-.36f, .6f, -.12f))
            .Paint(p => Sin(p.Y * 34 + p.X * 18) > 0 ? RIBBON : WHITE))
        { view = (22, -16) };

    public static Toy CocoaMug() => new(
        Lathe((0, -.42f), (.34f, -.42f), (.42f, -.3f), (.42f, .26f), (.34f, .26f), (0, .22f)).Color(0xE8283F, LACQUER),
        Ring(.18f, .065f).At(.46f, -.06f).Color(0xE8283F, LACQUER), Cylinder(.35f, .04f).At(0, .24f).Color(0x6B3A1E),
        Ball(.15f, .11f, .15f).At(.1f, .3f, .08f).Color(WHITE) + Ball(.14f, .11f, .14f).At(-.13f, .29f, .1f).Color(0xFFF3E0),
        (GoggleEyes(.14f, .04f, .36f, .1f) + Smile(.09f, -.17f, .42f)).MirrorBack())
        { view = (16, -12) };

    public static Toy Marshmallow() => new(
        Cylinder(.36f, .6f, .14f).Blend(p => Mix(0xE8A860, 0xFFF6EA, .62f - p.Y * 1.6f), SATIN),
        Tube(.05f, (0, -.24f, 0), (0, -.95f, 0)).Color(BROWN),
        (GoggleEyes(.13f, .06f, .3f, .1f) + Smile(.08f, -.13f, .365f)).MirrorBack())
        { view = (10, -12), leans = false };

    public static Toy IceSkate() => new(
        Clay.Rod((-.12f, .46f, 0), (-.12f, -.1f, 0), .2f, .19f).Melt(Clay.Rod((-.08f, -.14f, 0), (.34f, -.18f, 0), .18f, .14f), .1f)
            .Fire().Color(0x57B8FF, LACQUER),
        Cylinder(.24f, .14f, .06f).At(-.12f, .54f).Color(WHITE, MATT),
        (Box(.09f, .16f, .1f, .02f).At(-.2f, -.4f) + Box(.09f, .16f, .1f, .02f).At(.28f, -.4f)
            + Tube(.06f, (-.4f, -.5f, 0), (.44f, -.5f, 0), (.58f, -.38f, 0))).Color(SILVER, LACQUER),
        Part.Repeat(3, i => Tube(.035f, (-.02f, .3f - i * .16f, .19f), (.09f, .26f - i * .16f, .1f)).Color(WHITE)));

    public static Toy SantaHat() => new(
        Tube((0, -.18f, 0, .42f), (.02f, .12f, 0, .33f), (.14f, .42f, 0, .2f), (.4f, .5f, 0, .11f), (.54f, .3f, 0, .07f)).Color(RIBBON, SATIN),
        Ring(.4f, .14f).Turn(x: 90).At(0, -.34f).Color(WHITE, MATT), Ball(.16f).At(.56f, .2f).Color(WHITE, MATT));

    public static Toy Lantern() => new(
        Box(.5f, .62f, .5f, .05f).At(0, -.06f).Color(0xFFD96B, LACQUER),
        Part.Repeat(4, i => Box(.1f, .72f, .1f, .03f).At(.27f, -.06f, .27f).Turn(y: i * 90)).Color(0x2E5FD0, LACQUER),
        Box(.72f, .12f, .72f, .04f).At(0, -.42f).Color(0x2E5FD0, LACQUER),
            Loft(Outline.Rectangle(.8f, .8f, .05f), (1, .28f), (1, .28f), (.3f, .56f), (.3f, .56f)).Color(0x2E5FD0, LACQUER),
        Ring(.12f, .045f).At(0, .68f).Color(GOLD, LACQUER),
            Ball(.09f, .18f, .05f).At(0, -.06f, .25f).Around(4).Color(0xFF7A1C, LACQUER)) { size = .96f };

    public static Toy Snowman() => new(
        Ball(.38f).At(0, -.36f).Color(WHITE, SATIN) + Ball(.28f).At(0, .14f).Color(WHITE, SATIN),
        Tube((0, .14f, .24f, .07f), (0, .12f, .5f, .025f)).Color(ORANGE), Eyes(.1f, .22f, .24f, .042f),
        Ring(.24f, .08f).Turn(x: 90).At(0, -.06f).Color(0x12B5A5, SATIN)
            + Tube(.075f, (.14f, -.08f, .24f), (.2f, -.34f, .34f)).Color(0x12B5A5, SATIN),
        Cylinder(.3f, .06f, .02f).At(0, .36f).Color(0x5A2FB0) + Cylinder(.2f, .26f, .03f).At(0, .48f).Color(0x5A2FB0),
        (Ball(.045f).At(0, -.3f, .37f) + Ball(.045f).At(0, -.48f, .36f)).Color(BLACK));

    public static Toy SnowGlobe() => new(
        Ball(.42f).At(0, .14f).Blend(p => Mix(0xEAF8FF, 0x86D4FF, p.Y + .35f), LACQUER),
        Turned(.05f, (.46f, -.5f), (.36f, -.2f)).Color(0xC0392B, LACQUER), Ring(.37f, .05f).Turn(x: 90).At(0, -.2f).Color(GOLD, LACQUER),
        Part.Repeat(3, i => Prism(Outline.Polygon((0, .24f), (-.22f, 0), (.22f, 0)), .12f, .02f).Scale(1 - i * .2f).At(0, -.08f + i * .13f, .42f - i * .01f))
            .Color(PINE, LACQUER),
        Ball(.045f).At(.22f, .34f, .3f).Mirror().Color(WHITE, LACQUER) + Ball(.05f).At(0, .42f, .32f).Color(GOLD, LACQUER)) { view = (6, 0) };

    public static Toy Reindeer() => new(
        Clay.Ball(0, 0, 0, .3f, .34f, .28f).Melt(Clay.Ball(0, -.18f, .2f, .2f, .17f, .18f), .08f).Fire().Color(0xA5672F, MATT),
        Ball(.1f).At(0, -.12f, .4f).Color(0xFF2B3A, LACQUER), Eyes(.12f, .08f, .25f, .05f),
        (Ball(.15f, .08f, .05f).Turn(z: -20).At(.36f, .12f).Color(0xC98A4E, MATT)
            + (Tube(.055f, (.12f, .28f, 0), (.24f, .52f, 0), (.2f, .76f, 0))
                + Tube(.05f, (.22f, .48f, 0), (.42f, .6f, 0), (.44f, .74f, 0))).Color(0xF2D6A2, SATIN)).Mirror(),
        Ring(.24f, .07f).Turn(x: 80).At(0, -.32f).Color(0x1FA34F));

    public static Toy Nutcracker() => new(
        Cylinder(.24f, .42f, .03f).At(0, -.12f).Color(RIBBON, LACQUER), Ball(.24f, .25f, .23f).At(0, .26f).Color(0xFFD2A8, SATIN),
        Cylinder(.23f, .34f, .04f).At(0, .58f).Color(0x27325E, LACQUER) + Cylinder(.25f, .07f, .02f).At(0, .42f).Color(GOLD, LACQUER),
        Cylinder(.11f, .34f, .03f).At(.12f, -.46f).Mirror().Color(0x27325E, LACQUER)
            + Box(.2f, .1f, .28f, .03f).At(.13f, -.66f, .04f).Mirror().Color(BLACK),
        (Tube(.08f, (.26f, .02f, 0), (.34f, -.24f, 0)).Color(RIBBON) + Ball(.12f, .05f, .12f).At(.26f, .08f).Color(GOLD, LACQUER)
            + Ball(.08f).At(.34f, -.3f).Color(WHITE)).Mirror(),
        Eyes(.09f, .3f, .21f, .035f), Box(.2f, .12f, .08f, .02f).At(0, .12f, .2f).Color(WHITE), Ball(.05f).At(0, -.02f, .24f).Color(GOLD)
            + Ball(.05f).At(0, -.18f, .24f).Color(GOLD));

    public static Toy Sleigh() => new(
        Prism(Outline.Smooth((-.6f, .3f), (-.6f, .3f), (-.42f, .3f), (-.3f, .02f), (.2f, .02f), (.44f, .16f), (.6f, .12f), (.46f, -.26f),
            (-.3f, -.28f), (-.56f, -.1f)), .5f, .06f)
            .Color(RIBBON, LACQUER),
        Tube(.05f, (-.6f, -.46f, 0), (.4f, -.46f, 0), (.66f, -.32f, 0), (.6f, -.16f, 0)).At(0, 0, .2f).MirrorBack().Color(GOLD, LACQUER),
        (Tube(.04f, (-.3f, -.26f, .2f), (-.3f, -.46f, .2f)) + Tube(.04f, (.26f, -.26f, .2f), (.26f, -.46f, .2f))).MirrorBack().Color(GOLD),
        Box(.34f, .32f, .34f, .03f).At(-.06f, .2f).Color(0x1FA34F, LACQUER)
            + (Box(.09f, .34f, .36f, .02f) + Box(.36f, .34f, .09f, .02f)).At(-.06f, .2f).Color(GOLD));

    public static Toy GiftSack() => new(
        Lathe((0, -.5f), (.36f, -.5f), (.5f, -.24f), (.42f, .1f), (.22f, .26f), (.3f, .42f), (0, .36f)).Color(0xC8202E, SATIN),
        Ring(.22f, .06f).Turn(x: 90).At(0, .26f).Color(GOLD, LACQUER),
        Puff(Outline.Star(5, .24f, .12f), .12f).At(0, -.14f, .46f).Color(GOLD, LACQUER),
        Box(.26f, .26f, .26f, .03f).Turn(z: 14).At(-.14f, .52f).Color(0x22B8E8, LACQUER)
            + Ball(.16f).At(.16f, .48f, .06f).Color(0x5BD03A, LACQUER)) { size = 1.04f };

    public static Toy Ticket() => new(
        Plate(Figure.Rectangle(0, 0, 1.2f, .66f, .06f) - Figure.Disc(.6f, 0, .13f) - Figure.Disc(-.6f, 0, .13f), .2f, .04f).Color(0xFF5C8A, LACQUER),
        Puff(Outline.Star(5, .22f, .11f), .1f).At(-.08f, 0, .1f).MirrorBack().Color(0xFFF0A0, LACQUER),
        Part.Repeat(4, i => Box(.05f, .09f, .22f, .01f).At(.3f, -.23f + i * .155f)).Color(WHITE));

    public static Toy GoldenEgg() => new(
        Lathe((0, -.5f), (.28f, -.42f), (.42f, -.12f), (.34f, .26f), (.14f, .48f),
            (0, .52f)).Paint(p => Abs(p.Y + .08f * Sin(Atan2(p.X, p.Z) * 7)) < .09f ? 0xFFF6C4 : 0xFFBE1F, LACQUER),
        Ball(.06f).At(0, .28f, .31f).Around(7).Color(0xFF4FA0, LACQUER) + Ball(.07f).At(0, -.28f, .37f).Around(7, 25).Color(0x22B8E8, LACQUER));

    public static Toy PictureNail() => new(
        Cylinder(.07f, .8f, .02f).At(0, -.06f).Color(0x7C8BB0, LACQUER), Cylinder(.26f, .1f, .03f).At(0, .38f).Color(0x7C8BB0, LACQUER),
        Cone(.005f, .07f, .2f, .005f).At(0, -.55f).Color(0x7C8BB0, LACQUER));

    public static Toy PicturePlank() => new(
        Part.Repeat(2, i => Box(1.2f, .26f, .2f, .04f).Turn(z: i * 26 - 8).At(0, i * .12f - .06f, i * .2f)).Color(0xE2A254, MATT),
        Ball(.05f).At(-.5f, 0, .1f).Color(SLATE));

    public static Toy PictureRoller() => new(
        Cylinder(.2f, .8f, .05f).Turn(z: 90).At(0, .4f).Color(0x22B8E8, SATIN),
        Tube(.045f, (.46f, .4f, 0), (.56f, .3f, 0), (.5f, .08f, 0), (0, .04f, 0), (0, -.14f, 0)).Color(SILVER, LACQUER),
            Tube(.09f, (0, -.2f, 0), (0, -.7f, 0)).Color(0xFF6A1F, LACQUER));

    public static Toy PictureSeeds() => new(
        Prism(Outline.Rectangle(.7f, .96f, .05f), .2f, .08f).Paint(p => p.Y > .3f ? 0x2FA84A : 0xFFF1CF, SATIN),
        Ball(.12f, .12f, .05f).At(.14f, 0).AroundClock(6).At(0, -.08f, .1f).Color(0xFF5CA8, LACQUER)
            + Ball(.11f, .11f, .07f).At(0, -.08f, .12f).Color(GOLD));

    public static Toy PictureRope() => new(
        Part.Repeat(3, i => Ring(.5f - i * .025f, .1f).At(0, 0, (i - 1) * .15f)).Color(0xF2C07A, MATT),
        Tube(.1f, (.36f, -.32f, .2f), (.56f, -.6f, .16f), (.42f, -.86f, .1f)).Color(0xF2C07A, MATT),
        (Tube(.07f, (-.16f, .34f, .26f), (-.16f, .62f, .26f), (-.16f, .66f, -.26f), (-.16f, .36f, -.26f)) + Ball(.12f).At(.4f, -.9f, .1f)).Color(RED, SATIN));

    public static Toy PictureBricks() => new(
        (Box(.62f, .34f, .44f, .06f).At(.33f, -.2f).Mirror() + Box(.62f, .34f, .44f, .06f).Turn(y: 10, z: 4).At(.02f, .19f)).Color(0xE2583A, MATT),
        Box(1.2f, .05f, .4f, .02f).At(0, 0).Color(0xFFF0DC, MATT));

    public static Toy PictureGear() => new(
        Ring(.42f, .15f).Color(0xF59A23, LACQUER), Box(.24f, .26f, .26f, .06f).At(0, .6f).AroundClock(8).Color(0xF59A23, LACQUER),
        (Box(.16f, .76f, .16f, .05f) + Box(.76f, .16f, .16f, .05f) + Coin(.18f, .3f)).Color(0xFFC64A, LACQUER));

}

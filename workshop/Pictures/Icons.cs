using static Tumblebox.Workshop.Symbols;

namespace Tumblebox.Workshop;

/// <summary>The pictures of the interface: boosters, money, prizes, events and buttons, in the same plastic as the toys.</summary>
static class Icons
{
    const int SIZE = 192, INLINE = 96;

    static Part Heart(int color) => Puff(Keys.heart, .4f).Scale(1.6f, 1.6f, 1).Color(color, LACQUER) + Ball(.1f, .07f, .04f).Turn(z: 35).At(-.3f, .24f, .17f).Color(WHITE, LACQUER);

    static Part Star(int color = 0xFFC814) => Puff(Outline.Star(5, .66f, .36f), .46f, 2.3f).Color(color, LACQUER);

    static Part Crown() => Prism(Outline.Polygon((-.5f, -.34f), (.5f, -.34f), (.6f, .34f), (.27f, .02f), (0, .5f), (-.27f, .02f), (-.6f, .34f)), .26f, .07f).Color(0xFFC21A, LACQUER)
        + (Ball(.11f).At(.6f, .38f).Mirror() + Ball(.12f).At(0, .54f)).Color(RED, LACQUER) + Box(1.04f, .14f, .32f, .05f).At(0, -.3f).Color(0xFF9A14, LACQUER)
        + Ball(.1f).At(0, -.08f, .14f).Color(BLUE, LACQUER) + Ball(.07f).At(.3f, -.1f, .13f).Mirror().Color(MINT, LACQUER);

    static Part Magnet() => Tube(.17f, (-.36f, -.5f, 0), (-.36f, .06f, 0), (-.26f, .34f, 0), (0, .46f, 0), (.26f, .34f, 0), (.36f, .06f, 0), (.36f, -.5f, 0)).Paint(p => p.Y < -.28f ? WHITE : RED, LACQUER);

    static Part Bulb(int glass) => Ball(.42f).At(0, .18f).Color(glass, LACQUER) + Cone(.18f, .3f, .26f).At(0, -.26f).Color(glass, LACQUER)
        + Part.Repeat(3, i => Cylinder(.2f, .1f, .04f).At(0, -.42f - i * .09f)).Color(SILVER, LACQUER);

    static Part Rays(int color) => Tube(.065f, (0, .66f, 0), (0, .84f, 0)).AroundClock(7, -90).At(0, .18f).Color(color, LACQUER);

    static Part Snowflake() => Tube(.075f, (0, 0, 0), (0, .62f, 0)).AroundClock(6).Color(0x9FE8FF, LACQUER)
        + Tube(.065f, (-.18f, .54f, 0), (0, .36f, 0), (.18f, .54f, 0)).AroundClock(6).Color(WHITE, LACQUER) + Ball(.15f).Color(0x35B8F5, LACQUER);

    static Part Small(Part part, float x = .36f, float y = -.36f, float size = .52f) => part.Scale(size).At(x, y, .34f);

    static Part Clock() => Helpers.Clock().part;

    static Part Arrows()
    {
        var half = Plate(Arc(.46f, 15, 150, .2f) + Figure.Fill(Outline.Polygon((.2f, .2f), (.74f, .2f), (.46f, -.14f))), .28f, .08f);
        return (half + half.Turn(z: 180)).Color(0xFF8A1C, LACQUER);
    }

    static Part Gift(int box, int ribbon, float height = .7f) => Box(.9f, height, .9f, .06f).At(0, -.1f).Color(box, LACQUER)
        + Box(1, .2f, 1, .05f).At(0, height / 2 - .1f).Color(Mix(box, BLACK, .12f), LACQUER)
        + (Box(.2f, height + .14f, 1.03f, .04f) + Box(1.03f, height + .14f, .2f, .04f)).At(0, -.04f).Color(ribbon, LACQUER)
        + (Ring(.17f, .065f).Scale(1.1f, .8f, 1.5f).Turn(z: 25).At(.2f, height / 2 + .16f).Mirror() + Ball(.1f).At(0, height / 2 + .1f)).Color(ribbon, LACQUER);

    static Part Chest(int wood, int metal) => Containers.Chest(1.4f, wood, metal, 0)
        + (Box(.3f, .34f, .1f, .05f).At(0, .56f, .5f).Color(metal, LACQUER) + Ball(.065f).At(0, .6f, .55f).Color(BLACK) + Box(.06f, .14f, .04f, .01f).At(0, .51f, .55f).Color(BLACK));

    static Part Cup(int metal) => Lathe((0, -.06f), (.2f, -.04f), (.38f, .2f), (.42f, .58f), (.42f, .58f), (.34f, .56f), (0, .3f)).Color(metal, LACQUER)
        + Tube(.06f, (.38f, .48f, 0), (.62f, .44f, 0), (.58f, .16f, 0), (.3f, .06f, 0)).Mirror().Color(metal, LACQUER)
        + Lathe((0, -.42f), (.2f, -.42f), (.1f, -.3f), (.08f, -.04f), (0, 0)).Color(metal, LACQUER) + Box(.56f, .18f, .46f, .05f).At(0, -.5f).Color(0x6A3AD0, LACQUER)
        + Puff(Outline.Star(5, .19f, .1f), .1f).At(0, .28f, .39f).Color(WHITE, LACQUER);

    static Part Pile(int rows) => Part.Group(
        from row in Enumerable.Range(0, rows)
        from i in Enumerable.Range(0, rows - row)
        from coin in Enumerable.Range(0, row == rows - 1 || i % 2 == 0 ? 3 : 2)
        select (Cylinder(.34f, .13f, .04f).Color(0xFFC21A, LACQUER) + Cylinder(.24f, .15f, .02f).Color(0xFFDF62, LACQUER))
            .At((i - (rows - row - 1) / 2f) * .68f + coin % 2 * .05f, coin * .14f + row * .12f, -row * .42f));

    static Part Card(int color, float turn, float x) => (Box(.62f, .9f, .08f, .05f).Color(WHITE, LACQUER) + Box(.5f, .78f, .1f, .04f).Color(color, LACQUER)).Turn(z: turn).At(x, 0, 0);

    static Part Calendar(Part sign) => Box(1, .96f, .2f, .08f).Color(WHITE, LACQUER) + Box(1.02f, .28f, .24f, .07f).At(0, .38f).Color(RED, LACQUER)
        + Tube(.055f, (.26f, .36f, .1f), (.26f, .6f, .06f)).Mirror().Color(SLATE, LACQUER) + sign.Scale(.48f).At(0, -.14f, .12f);

    static Part Flag(int color) => Tube(.05f, (-.36f, -.7f, 0), (-.36f, .6f, 0)).Color(WHITE, LACQUER) + Ball(.08f).At(-.36f, .64f).Color(GOLD, LACQUER)
        + Prism(Outline.Smooth((-.34f, .54f), (-.34f, .54f), (0, .6f), (.3f, .48f), (.6f, .52f), (.6f, .52f), (.48f, .26f), (.6f, -.02f), (.6f, -.02f), (.3f, -.06f), (0, .04f), (-.34f, -.02f), (-.34f, -.02f)), .12f, .04f)
            .Color(color, LACQUER);

    static Part People() => Sign(person, ORANGE).Scale(.74f).At(-.38f, .04f, -.2f) + Sign(person, 0x35C94A).Scale(.74f).At(.38f, .04f, -.2f) + Sign(person, BLUE).At(0, -.06f, .1f);

    static Part Tag(int color) => Plate(Figure.Fill(Outline.Polygon((-.5f, -.34f), (.22f, -.34f), (.56f, 0), (.22f, .34f), (-.5f, .34f))).Grow(.08f) - Figure.Disc(.32f, 0, .09f), .22f, .07f).Turn(z: 35).Color(color, LACQUER);

    static Part Ticket(Part sign) => Treasures.Ticket().part.Scale(.9f) + sign;

    static Part Medal(int metal, Part sign) => Prism(Outline.Polygon((-.12f, 0), (.16f, 0), (.36f, .66f), (.06f, .66f)), .1f, .03f).At(0, .1f, -.04f).Color(BLUE, LACQUER)
        + Prism(Outline.Polygon((.12f, 0), (-.16f, 0), (-.36f, .66f), (-.06f, .66f)), .1f, .03f).At(0, .1f, -.08f).Color(RED, LACQUER)
        + Coin(.44f, .2f, .06f).At(0, -.2f).Color(metal, LACQUER) + sign.Scale(.5f).At(0, -.2f, .14f);

    static Part Hand()
    {
        var finger = Clay.Rod((.3f, -.02f, .06f), (.3f, -.16f, .06f), .135f);
        return (Clay.Rod((-.1f, .68f, 0), (-.1f, -.1f, 0), .145f).Melt(Clay.Box(.14f, -.26f, 0, .7f, .52f, .34f, .16f), .08f)
                .Melt(Clay.Rod((-.2f, -.34f, .06f), (-.46f, -.02f, .06f), .13f), .06f).Melt(Clay.Rod((.12f, .02f, .08f), (.12f, -.14f, .08f), .135f), .03f)
                .Melt(finger, .03f).Melt(Clay.Rod((.46f, -.08f, .03f), (.46f, -.2f, .03f), .12f), .03f)).Fire(1.8f).Color(WHITE, LACQUER)
            + Cylinder(.3f, .24f, .06f).At(.12f, -.62f).Color(BLUE, LACQUER);
    }

    static Part Lock(bool isOpen = false) => Tube(.085f, (-.24f, 0, 0), (-.24f, .28f, 0), (0, .5f, 0), (.24f, .28f, 0), (.24f, isOpen ? .2f : 0, 0)).Color(SILVER, LACQUER)
        + Plate(lockBody, .36f, .09f).Color(0xFFB71F, LACQUER) + Ball(.1f).At(0, -.12f, .17f).Color(BLACK) + Box(.09f, .22f, .06f, .02f).At(0, -.24f, .17f).Color(BLACK);

    static Part Tv(Part sign) => Box(1.1f, .8f, .24f, .12f).Color(0x7C5CF0, LACQUER) + Box(.9f, .6f, .27f, .08f).Color(0x2B2560, LACQUER) + sign.Scale(.56f).At(0, 0, .14f);

    static Part Boat() => Prism(Outline.Smooth((-.6f, -.16f), (-.6f, -.16f), (.66f, -.16f), (.66f, -.16f), (.4f, -.5f), (-.36f, -.52f)), .4f, .08f).Color(RED, LACQUER)
        + Tube(.05f, (0, -.2f, 0), (0, .66f, 0)).Color(TAN) + Prism(Outline.Smooth((.06f, .6f), (.06f, .6f), (.5f, .1f), (.5f, -.04f), (.5f, -.04f), (.06f, -.04f), (.06f, -.04f)), .1f, .04f).Color(WHITE, LACQUER)
        + Prism(Outline.Polygon((-.06f, .5f), (-.42f, -.04f), (-.06f, -.04f)), .1f, .04f).Color(0xFFD029, LACQUER);

    static Part Flame() => Puff(Outline.Smooth((0, -.6f), (.38f, -.42f), (.46f, -.06f), (.3f, .3f), (.24f, .12f), (.12f, .5f), (-.06f, .74f), (-.1f, .36f), (-.34f, .12f), (-.46f, -.16f), (-.34f, -.46f)), .4f).Color(0xFF6A1F, LACQUER)
        + Puff(Outline.Smooth((0, -.5f), (.24f, -.36f), (.2f, -.08f), (.02f, .22f), (-.2f, -.08f), (-.24f, -.36f)), .5f).Color(0xFFD029, LACQUER);

    static Part Island() => Lathe((0, -.5f), (.3f, -.36f), (.6f, 0), (.6f, .06f), (0, .08f)).Paint(p => p.Y < -.04f ? 0xB57A45 : 0x5BD03A, SATIN) + Flag(0xFF4FA0).Scale(.66f).At(.1f, .48f);

    static Part Roller() => Treasures.PictureRoller().part.Turn(z: -30);

    static Part Frame() => Plate(Figure.Rectangle(0, 0, 1.2f, 1, .06f) - Figure.Rectangle(0, 0, .86f, .66f, .04f), .24f, .07f).Color(0xFFB71F, LACQUER)
        + Box(.9f, .7f, .06f, .01f).Blend(p => p.Y > -.05f ? 0x9ADFFF : 0x9ADFFF) + Prism(Outline.Polygon((-.42f, -.32f), (.42f, -.32f), (.1f, .12f), (-.06f, -.04f), (-.2f, .06f)), .08f, .02f).At(0, 0, .02f).Color(0x3CBF4A, LACQUER)
        + Ball(.09f, .09f, .04f).At(.26f, .18f, .04f).Color(0xFFD029, LACQUER);

    static Part Globe() => Ball(.56f).Color(0x35A8F5, LACQUER) + (Ring(.57f, .035f).Scale(1, 1, 1) + Ring(.57f, .035f).Scale(.42f, 1, 1).At(0, 0, .12f).Warp(p => p with { Z = Sqrt(Max(0, .33f - p.X * p.X - p.Y * p.Y)) })
        + Tube(.035f, (-.54f, .16f, .12f), (-.3f, .17f, .46f), (0, .17f, .55f), (.3f, .17f, .46f), (.54f, .16f, .12f))
        + Tube(.035f, (-.54f, -.16f, .12f), (-.3f, -.17f, .46f), (0, -.17f, .55f), (.3f, -.17f, .46f), (.54f, -.16f, .12f))).Color(WHITE, LACQUER);

    static Part Shop() => Box(1, .6f, .6f, .05f).At(0, -.26f).Color(0xFFE9C2, SATIN) + Box(.3f, .4f, .06f, .03f).At(.22f, -.34f, .3f).Color(0x7B4BE8, LACQUER) + Box(.34f, .28f, .06f, .03f).At(-.22f, -.24f, .3f).Color(0x8FE0FF, LACQUER)
        + Part.Repeat(6, i => Tube(.11f, (-.5f + i * .2f, .3f, .1f), (-.5f + i * .2f, .18f, .36f), (-.5f + i * .2f, .08f, .42f)).Color(i % 2 == 0 ? RED : WHITE, LACQUER)) + Box(1.1f, .2f, .5f, .06f).At(0, .3f).Color(RED, LACQUER);

    static Part Podium() => Box(.42f, .8f, .4f, .05f).At(0, -.16f).Color(0xFFC21A, LACQUER) + Box(.42f, .56f, .4f, .05f).At(-.42f, -.28f).Color(0xC6D0E0, LACQUER) + Box(.42f, .4f, .4f, .05f).At(.42f, -.36f).Color(0xE08A4A, LACQUER)
        + Star().Scale(.4f).At(0, .5f);

    static Part Swords()
    {
        var sword = Box(.17f, .96f, .1f, .04f).At(0, .2f).Color(0xDDE6F5, LACQUER) + Prism(Outline.Polygon((-.085f, 0), (.085f, 0), (0, .16f)), .1f, .03f).At(0, .66f).Color(0xDDE6F5, LACQUER)
            + Box(.5f, .13f, .18f, .05f).At(0, -.3f).Color(0xFFC21A, LACQUER) + Tube(.075f, (0, -.34f, 0), (0, -.62f, 0)).Color(RED, LACQUER);
        return sword.Turn(z: 40).At(.04f, 0, -.06f) + sword.Turn(z: -40).At(-.04f, 0, .08f);
    }

    static Part Envelope() => Box(1.16f, .8f, .2f, .07f).Color(0xFFF3D6, LACQUER)
        + Prism(Outline.Polygon((-.54f, .36f), (.54f, .36f), (0, -.12f)), .1f, .03f).At(0, 0, .1f).Color(0xFFD9A0, LACQUER) + Puff(Keys.heart, .12f).Scale(.42f).At(0, -.08f, .18f).Color(RED, LACQUER);

    static Part Bubble(Part sign) => Sign(bubble, 0x35A8F5) + sign;

    /// <summary>Everything by name. A sign alone is the plain white mark that lies on buttons.</summary>
    static IEnumerable<(string name, Part part, (float x, float y) view)> all
    {
        get
        {
            (float, float) flat = (4, -8), round = (14, -20);
            return
            [
                // Boosters and boosts
                ("hint", Bulb(0xFFE14D) + Rays(0xFFB71F), flat), ("superHint", Bulb(0xFFE14D) + Rays(0xFF4FA0) + Small(Star(), .42f, -.3f, .5f), flat),
                ("magnet", Magnet().Turn(z: -25), flat), ("freezeTime", Snowflake(), flat), ("shuffle", Arrows(), flat),
                ("extraTime", Clock() + Sign(plus, 0x35C94A).Scale(.44f).At(.44f, -.36f, .36f), (8, -12)), ("chargedFan", Helpers.FanCharger().part, (8, -14)),
                ("superLightning", Helpers.LightningBolt().part.Scale(.8f).At(-.22f, .1f) + Small(Helpers.LightningBolt().part, .32f, -.2f, .62f), flat),
                ("lightning", Helpers.LightningBolt().part, flat), ("eliminator", Sign(Figure.Disc(0, 0, .56f) - Figure.Disc(0, 0, .36f) + Figure.Disc(0, 0, .15f), RED) + Box(.14f, .36f, .3f, .05f).At(0, .56f).AroundClock(4).Color(RED, LACQUER), flat),
                // Money and lives
                ("coin", Helpers.GoldCoin().part, (6, -16)), ("heart", Heart(0xFF2F4E), flat), ("heartBroken", Heart(0x8791A6) + Plate(Figure.Stroke(.1f, (0, .3f), (-.1f, .1f), (.1f, -.08f), (-.04f, -.3f), (0, -.52f)), .46f, .02f).Color(WHITE), flat),
                ("heartUnlimited", Heart(0xFF2F4E) + Sign(infinity, 0xFFC21A).Scale(.6f).At(0, -.34f, .3f), flat), ("lifeVoucher", Ticket(Heart(0xFF2F4E).Scale(.36f).At(-.08f, 0, .2f)), flat),
                ("star", Star(), flat), ("starEmpty", Star(0x5A6BB8), flat), ("crown", Crown(), (4, -10)), ("crownEmpty", Crown().Color(0x6C7AB8, SATIN), (4, -10)), ("pearl", Helpers.Pearl().part, (12, 0)),
                ("coins1", Pile(1), (24, 0)), ("coins2", Pile(2), (24, 0)), ("coins3", Pile(3), (24, 0)), ("coins4", Pile(4), (24, 0)),
                ("coins5", Chest(0xB4632A, 0xFFC21A) + Pile(2).Scale(.8f).At(0, -.05f, .95f), (22, 0)), ("coins6", Chest(0x7B35E0, 0xFFC21A) + Pile(4).Scale(.8f).At(0, -.05f, 1.5f), (22, 0)),
                // Prizes
                ("giftGreen", Gift(0x35C94A, 0xFFD029, .5f), round), ("giftBlue", Gift(0x2C86F5, 0xFF4FA0, .7f), round), ("giftPurple", Gift(0x8A3FF0, 0xFFC21A, .9f), round), ("giftRed", Gift(0xF0343F, WHITE, .7f), round),
                ("chestWood", Chest(0xB4632A, 0xC6D0E0), round), ("chestSilver", Chest(0x2C86F5, 0xE6EEFA), round), ("chestGold", Chest(0xA22AD8, 0xFFC21A), round),
                ("cupGold", Cup(0xFFC21A), (8, -14)), ("cupSilver", Cup(0xD3DDEC), (8, -14)), ("cupBronze", Cup(0xE0904A), (8, -14)),
                ("medalGold", Medal(0xFFC21A, Star(WHITE)), flat), ("medalSilver", Medal(0xD3DDEC, Star(WHITE)), flat), ("medalBronze", Medal(0xE0904A, Star(WHITE)), flat),
                // Live events and offers
                ("starTournament", Cup(0xFFC21A) + Star(0xFF4FA0).Scale(.5f).At(.42f, -.34f, .36f), (8, -10)), ("winStreak", Flame(), flat), ("crownRush", Crown() + Small(Helpers.LightningBolt().part, .4f, -.32f, .5f), flat),
                ("noLossRace", Boat(), (8, -10)), ("firstTryChallenge", Island(), (14, 0)), ("teamChest", Chest(0xA22AD8, 0xFFC21A) + Small(Keys.TeamChestKey().part.Turn(z: -40), .56f, .2f, .6f).At(0, 0, .4f), round),
                ("teamBattle", Swords(), flat), ("weeklyChallenge", Calendar(Star()), (6, -12)), ("dailyBonus", Calendar(Mark(check).Color(0x35C94A, LACQUER)), (6, -12)), ("pearlChallenge", Helpers.Pearl().part + Star().Scale(.4f).At(.42f, -.3f, .5f), (12, 0)),
                ("coinChallenge", Box(1.1f, 1, .7f, .09f).Color(0x5B6BB5, LACQUER) + (Ring(.28f, .05f) + Tube(.05f, (0, 0, 0), (0, .28f, 0)).AroundClock(3)).At(0, 0, .38f).Color(0xFFC21A, LACQUER), round),
                ("holidayChallenge", Treasures.Wreath().part, flat), ("communityCollection", People().Scale(.86f) + Star().Scale(.42f).At(0, -.5f, .4f), flat), ("pictureEvent", Frame(), (6, -12)), ("decorationEvent", Roller(), flat),
                ("cardsShuffle", Card(BLUE, 18, -.34f).At(0, 0, -.1f) + Card(0x35C94A, -18, .34f).At(0, -.04f, 0) + Card(0xE23CC0, 0, 0).At(0, .06f, .12f) + Star().Scale(.34f).At(0, .06f, .2f), flat),
                ("warmUpChallenge", Flame().Scale(.9f) + Small(Mark(check).Color(0x35C94A, LACQUER), .34f, -.36f, .56f), flat), ("birthday", Gift(0xFF4FA0, 0xFFD029, .6f) + Tube(.05f, (0, .4f, 0), (0, .8f, 0)).Color(SKY), round),
                ("sale", Tag(0xFF3D5E) + Mark(Line((-.2f, -.2f), (.2f, .2f)) + Figure.Disc(-.2f, .18f, .12f) + Figure.Disc(.2f, -.18f, .12f)).Scale(.74f).At(-.1f, -.08f, .14f), flat),
                ("endlessSale", Tag(0x8A3FF0) + Mark(infinity).Scale(.5f).At(-.1f, -.08f, .14f), flat), ("pickOneSale", Tag(0x12B5A5) + Mark(check).Scale(.5f).At(-.1f, -.08f, .14f), flat),
                ("vip", Crown().Scale(.8f).At(0, .12f) + (Box(1.2f, .46f, .2f, .08f).Color(0x8A3FF0, LACQUER)
                    + Mark(Figure.Stroke(.09f, (-.42f, .12f), (-.3f, -.12f), (-.18f, .12f)), Figure.Stroke(.09f, (0, .12f), (0, -.12f)), Figure.Stroke(.08f, (.2f, -.13f), (.2f, .13f), (.38f, .13f), (.38f, -.01f), (.2f, -.01f))).At(0, 0, .06f)).At(0, -.44f, .2f), flat), ("noAds", Tv(Mark(play)) + Sign(slash, RED).At(0, 0, .3f), flat), ("video", Tv(Mark(play)), (6, -12)),
                ("inviteFriends", Sign(person, BLUE).At(-.16f, 0) + Sign(plus, 0x35C94A).Scale(.5f).At(.42f, -.3f, .3f), flat), ("like", Sign(thumb, BLUE), flat), ("rate", Star() + Small(Heart(0xFF2F4E), .38f, -.34f, .44f), flat),
                ("gift", Gift(0x19C2B0, 0xE8202E), round), ("shop", Shop(), (10, -16)), ("team", People(), flat), ("leaderboard", Podium(), (10, -14)), ("home", Sign(home, 0xFF6A3D), flat), ("support", Bubble(Mark(question).Scale(.5f).At(0, .08f, .2f)), flat),
                ("chat", Bubble(Part.Repeat(3, i => Ball(.09f, .09f, .06f).At(-.26f + i * .26f, .08f, .18f)).Color(WHITE, LACQUER)), flat), ("mail", Envelope(), (6, -12)), ("language", Globe(), flat), ("cloud", Sign(cloud, 0x35A8F5), flat), ("cloudSave", Sign(cloud, 0x35A8F5) + Mark(check).Scale(.46f).At(0, -.04f, .22f), flat),
                ("lock", Lock(), flat), ("unlock", Lock(isOpen: true), flat), ("hand", Hand().Turn(z: 20), flat), ("settings", Sign(gear, 0x8FA0C8), flat), ("clock", Clock(), (8, -12)), ("present", Gift(0xF0343F, 0xFFD029), round),
                ("checkGreen", Sign(check, 0x35C94A), flat), ("crossRed", Sign(cross, RED), flat), ("arrowUp", Sign(Line((0, -.46f), (0, .4f)) + Line((-.36f, .08f), (0, .46f), (.36f, .08f)), 0x35C94A), flat), ("arrowDown", Sign(Line((0, .46f), (0, -.4f)) + Line((-.36f, -.08f), (0, -.46f), (.36f, -.08f)), RED), flat),
                // Marks for buttons
                .. from mark in new (string name, Figure[] figures)[]
                {
                    ("Plus", [plus]), ("Minus", [minus]), ("Cross", [cross]), ("Check", [check]), ("Play", [play]), ("Pause", [pause]), ("Back", [back]), ("Next", [next]), ("Infinity", [infinity]),
                    ("Gear", [gear]), ("Home", [home]), ("Search", [lens]), ("Info", [info]), ("Question", [question]), ("Refresh", [refresh]), ("Share", [share]), ("Person", [person]), ("Pencil", [pencil]), ("Cloud", [cloud]),
                    ("Sound", [horn, Arc(.26f, -50, 50, .13f).At(.04f, 0), Arc(.52f, -48, 48, .13f).At(.04f, 0)]), ("SoundOff", [horn, cross.Grow(-.03f).At(.44f, 0)]),
                    ("Music", [music]), ("MusicOff", [music, cross.Grow(-.03f).At(.92f, 0)]),
                    ("Letter", [Polygon((-.5f, .32f), (.5f, .32f), (0, -.02f)), Polygon((-.52f, .16f), (-.52f, -.36f), (.52f, -.36f), (.52f, .16f), (0, -.2f))]),
                    ("Vibration", [Figure.Rectangle(0, 0, .44f, .84f, .1f), Figure.Stroke(.12f, (-.42f, -.26f), (-.42f, .26f)), Figure.Stroke(.12f, (.42f, -.26f), (.42f, .26f))]),
                    ("Bell", [Figure.Fill(Outline.Smooth((-.5f, -.3f), (-.5f, -.3f), (-.34f, -.06f), (-.3f, .26f), (0, .48f), (.3f, .26f), (.34f, -.06f), (.5f, -.3f), (.5f, -.3f))) + Figure.Disc(0, -.4f, .14f)]),
                }
                select ("mark" + mark.name, Mark(mark.figures), (0f, 0f)),
            ];
        }
    }

    /// <summary>What texts show between their letters, by the names that they use.</summary>
    static IEnumerable<(string name, Part part)> inline =>
    [
        ("Coin", Helpers.GoldCoin().part), ("Coin1", Pile(2).Turn(x: 24)), ("Heart", Heart(0xFF2F4E)), ("Star", Star()), ("Crown", Crown()), ("Pearl", Helpers.Pearl().part), ("Clock", Clock()),
        ("Lightning", Helpers.LightningBolt().part), ("DecorationEventCurrencyIcon", Helpers.DecorationEventItem().part.Turn(x: 14)), ("EnvelopeOutline", Envelope()), ("Key", Keys.TeamChestKey().part.Turn(z: -40)),
    ];

    /// <param name="names">Only these; all of them when there is none.</param>
    public static void Make(string[] names)
    {
        bool IsWanted(string name) => names.Length == 0 || names.Contains(name);
        var models = all.Where(i => IsWanted(i.name)).Select(i => (path: $"Textures/Icons/{i.name}", i.part, i.view, size: SIZE))
            .Concat(inline.Where(i => IsWanted(i.name)).Select(i => (path: $"Textures/Inline/{i.name}", i.part, view: (0f, 0f), size: INLINE)))
            .AsParallel().AsOrdered().Select(i => (i.path, model: Assembly.Still(i.part, 1.2f), i.view, i.size)).ToList();
        foreach (var (path, model, view, size) in models)
            Studio.SavePng(path + ".png", ModelPicture.Draw(model, size, new(view.Item1, view.Item2, 0)));
        Console.WriteLine($"{models.Count} icons made");
    }
}

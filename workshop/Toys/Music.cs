/*
 * Models musical instruments and related objects, one method per toy. Large bodies come from
 * outlines, lathes and tapered tubes; keys, strings and buttons are repeated by index, and paired
 * details are mirrored. Each method returns a complete Toy and relies on no other, with BRASS as
 * the only field they share. Details sit only slightly proud of the surface beneath, so changing a
 * body's thickness usually means moving them too.
 */
namespace Tumblebox.Workshop;

sealed class Music : Family
{
    /// <summary>
    /// Shared by the drum's hoops and the trumpet's metalwork, so a new value recolours both.
    /// </summary>
    const int BRASS = 0xFFC22B;

    public override string tag => "music";

    /// <summary>A slim violin, so that it lies flat.</summary>
    Toy Violin()
    {
        // The right and left sides are written out separately, so a point changed on one side
        // needs the same change with x negated on the other.
        var body = Outline.Smooth((0, -.76f), (.3f, -.7f), (.36f, -.48f), (.2f, -.24f), (.28f, .02f), (.14f, .18f), (-.14f, .18f),
            (-.28f, .02f), (-.2f, -.24f), (-.36f, -.48f), (-.3f, -.7f));
        // The body is .21 thick, so its front lies at z .105. The curved sound holes reach .11,
        // only .005 above it, and would vanish in a thicker body.
        return new(
            Prism(body, .21f, .05f).Color(0xB84A14, LACQUER),
            Box(.1f, .95f, .08f, .03f).At(0, .2f, .1f).Color(0x2E2033, LACQUER),
            Ring(.065f, .045f).At(0, .74f, .06f).Color(0xB84A14),
            Tube(.035f, (-.14f, .62f, .06f), (.14f, .62f, .06f)).Color(0x2E2033),
            Tube(.025f, (.13f, -.2f, .085f), (.17f, -.3f, .085f), (.13f, -.42f, .085f)).Mirror().Color(0x2E2033),
            Box(.18f, .05f, .1f, .015f).At(0, -.36f, .12f).Color(0xFFE2A8),
            Box(.1f, .2f, .06f, .02f).At(0, -.6f, .1f).Color(0x2E2033)) { size = 1.1f };
    }

    Toy Guitar()
    {
        // This outline is deliberately uneven, with horns ending at different heights, so it must
        // not be edited as a mirrored pair.
        var body = Outline.Smooth((0, -.74f), (.34f, -.76f), (.46f, -.5f), (.3f, -.22f), (.4f, .14f), (.3f, .24f), (.16f, .02f), (0, 0),
            (-.14f, .04f), (-.3f, .3f), (-.4f, .2f), (-.28f, -.22f), (-.46f, -.5f), (-.34f, -.76f));
        // The neck runs up to y .895 and the head starts at .84, so they overlap. The white plate
        // is centred on the body's front face at z .09.
        return new(
            Prism(body, .18f, .06f).Color(0x1FA8F0, LACQUER),
            Puff(Outline.Smooth((.06f, -.62f), (.28f, -.58f), (.2f, -.26f), (.1f, -.06f), (-.12f, -.12f), (-.14f, -.5f)), .06f)
                .At(0, 0, .09f).Color(WHITE),
            Box(.13f, .95f, .1f, .03f).At(0, .42f, .07f).Color(0xF1B562),
            Prism(Outline.Smooth((-.08f, .84f), (.08f, .84f), (.14f, 1.14f), (0, 1.2f), (-.1f, 1.12f)), .1f, .03f).At(0, 0, .06f)
                .Color(0x1FA8F0),
            Part.Repeat(2, i => Box(.24f, .06f, .07f, .02f).At(0, -.22f - i * .2f, .11f)).Color(0x33283D),
            Ball(.035f).At(.14f, .9f, .06f).Mirror().Color(SILVER)
                + Ball(.035f).At(.15f, 1.04f, .06f).Mirror().Color(SILVER)) { size = 1.1f };
    }

    /// <summary>
    /// Cords alternate between rising and falling, 30 degrees apart, so each ends close to where
    /// the next begins, at the same height. The count must stay even for the zigzag to close. The
    /// inner cylinder is .48 tall against .42 and shows as a skin at both ends.
    /// </summary>
    Toy Drum() => new(
        Cylinder(.5f, .42f, .02f).Color(0xE6232E),
        Ring(.5f, .05f).Turn(x: 90).At(0, .21f).Color(BRASS) + Ring(.5f, .05f).Turn(x: 90).At(0, -.21f).Color(BRASS),
        Cylinder(.47f, .48f, .02f).Color(0xFFF8E8),
        Part.Repeat(12, i => Tube(.02f, (-.13f, i % 2 == 0 ? -.18f : .18f, .5f), (.13f, i % 2 == 0 ? .18f : -.18f, .5f))
            .Turn(y: i * 30)).Color(WHITE),
        (Tube(.04f, (-.36f, .29f, -.1f), (.42f, .32f, .15f)) + Ball(.08f).At(.44f, .33f, .16f)).Color(0xF1B562)
            + (Tube(.04f, (-.36f, .29f, .2f), (.4f, .36f, -.18f))
                + Ball(.08f).At(.42f, .36f, -.19f)).Color(0xF1B562)) { pose = (25, 0) };

    /// <summary>
    /// The bell is lathed upright, then turned so its mouth points along positive x. Its profile
    /// returns inward to (0, .7), below the .84 rim, which makes the mouth hollow.
    /// </summary>
    Toy Trumpet() => new(
        Lathe((.05f, 0), (.05f, .4f), (.08f, .6f), (.16f, .74f), (.3f, .84f), (.3f, .84f), (.1f, .78f), (0, .7f)).Turn(z: -90)
            .At(-.1f, .14f).Color(BRASS, LACQUER),
        Loop(.05f, (-.4f, .14f, 0), (.3f, .14f, 0), (.44f, 0, 0), (.3f, -.14f, 0), (-.3f, -.14f, 0), (-.46f, 0, 0))
            .Color(BRASS, LACQUER),
        Tube(.05f, (-.4f, .14f, 0), (-.74f, .14f, 0)).Color(BRASS, LACQUER)
            + Ball(.07f, .09f, .09f).At(-.78f, .14f).Color(SILVER, LACQUER),
        Part.Repeat(3, i => Cylinder(.065f, .42f, .02f).At(-.16f + i * .15f, .02f).Color(0xE89B12) + Cylinder(.05f, .14f)
            .At(-.16f + i * .15f, .28f).Color(WHITE, LACQUER)));

    /// <summary>
    /// Dark keys need both a sine above .1 and z below .44, so the front strip of the keyboard
    /// stays white. The lid is laid flat before it is tilted 32 degrees; swapping these turns would
    /// tilt it differently.
    /// </summary>
    Toy Piano() => new(
        Prism(Outline.Smooth((-.55f, .42f), (-.55f, .42f), (-.55f, -.34f), (-.55f, -.34f), (.55f, -.34f), (.55f, -.34f), (.55f, -.1f),
            (.3f, .1f), (.16f, .46f), (-.2f, .6f)), .2f, .04f).Turn(x: -90).Color(0x3A2E4E, LACQUER),
        Box(1, .07f, .2f, .02f).At(0, .05f, .42f).Paint(p => p.Z < .44f && Sin(p.X * 29) > .1f ? BLACK : WHITE),
        Prism(Outline.Smooth((-.5f, .02f), (-.5f, .02f), (.42f, .02f), (.2f, .28f), (.08f, .56f), (-.22f, .68f),
            (-.5f, .5f)), .06f, .02f).Turn(x: -90).Turn(z: 32).At(.02f, .4f).Color(0x4C3C68, LACQUER),
        Cylinder(.06f, .42f, .02f).At(-.42f, -.26f, .22f).Color(0x3A2E4E)
            + Cylinder(.06f, .42f, .02f).At(.42f, -.26f, .22f).Color(0x3A2E4E)
            + Cylinder(.06f, .42f, .02f).At(-.2f, -.26f, -.4f).Color(0x3A2E4E)) { pose = (30, -20) };

    /// <summary>
    /// The bands lie evenly about the ball's centre at y .38: yellow from .2 to .32, white from .44
    /// to .56. Paint comes after At, so these are heights in the finished toy.
    /// </summary>
    Toy Maraca() => new(
        Ball(.33f, .4f, .33f).At(0, .38f).Paint(p => p.Y is > .44f and < .56f ? WHITE : p.Y is > .2f and < .32f ? 0xFFD21F : 0x13A85B),
        Tube((0, .02f, 0, .07f), (0, -.65f, 0, .08f)).Color(0xF1B562, SATIN)) { size = 1.02f };

    /// <summary>
    /// The tube widens from .045 at the neck to .27 at the bell. Buttons step down and slightly
    /// forward, from z .1 to .132, because the tube gets thicker below.
    /// </summary>
    Toy Saxophone() => new(
        Tube((-.2f, .78f, 0, .045f), (-.34f, .72f, 0, .05f), (-.3f, .5f, 0, .06f), (-.2f, 0, 0, .09f), (-.14f, -.4f, 0, .12f),
            (.04f, -.6f, 0, .14f), (.26f, -.44f, 0, .16f), (.34f, -.1f, 0, .2f), (.42f, .12f, 0, .27f)).Color(0xF5A31A, LACQUER),
        Ball(.24f, .06f, .24f).Turn(z: -20).At(.5f, .36f).Color(0x7A4208),
        Tube(.05f, (-.14f, .82f, 0), (-.02f, .78f, 0)).Color(0x33283D),
        Part.Repeat(5, i => Coin(.055f, .06f, .02f).At(-.22f + i * .03f, .3f - i * .15f, .1f + i * .008f)).Color(WHITE, LACQUER));

    Toy Xylophone()
    {
        // One colour per bar: the repeat count of seven indexes this array, so a longer row
        // without more colours would throw.
        int[] colors = [0xE8202E, 0xFF8A1C, 0xFFD21F, 0x3CBF4A, 0x28B6E8, 0x3E5BE0, 0xA437E0];
        // Bars shorten from .84 to .42, and the rails close in from .2 to .1 either side of the
        // middle to match.
        return new(
            Tube((-.62f, .2f, -.04f, .05f), (.62f, .1f, -.04f, .05f)).Color(0xB5702F, MATT)
                + Tube((-.62f, -.2f, -.04f, .05f), (.62f, -.1f, -.04f, .05f)).Color(0xB5702F, MATT),
            Part.Repeat(7, i => Box(.145f, .84f - i * .07f, .1f, .03f).At(-.5f + i * .167f, 0, .05f).Color(colors[i], LACQUER)),
            (Tube(.025f, (-.4f, -.36f, .16f), (.3f, .3f, .18f)) + Ball(.085f).At(.32f, .32f, .18f)).Color(0xFFF3DC));
    }

    /// <summary>
    /// The product of two sines gives a checkered mesh with cells about .105 wide, since the sign
    /// flips every pi / 30.
    /// </summary>
    Toy Microphone() => new(
        Ball(.28f).At(0, .5f).Paint(p => Sin(p.X * 30) * Sin(p.Y * 30) > .1f ? 0x8B95AC : 0xC9D2E2),
        Ring(.26f, .05f).Turn(x: 90).At(0, .42f).Color(0x3A2E4E),
        Turned(.03f, (.1f, -.72f), (.19f, .34f)).Color(0xF02F8E),
        Box(.07f, .14f, .06f, .02f).At(0, 0, .14f).Color(WHITE)) { size = 1.02f };

    /// <summary>
    /// Shell, cushion and cap are assembled on the right and mirrored together, so the cushion
    /// faces inward on both sides.
    /// </summary>
    Toy Headphones() => new(
        Tube(.07f, (-.48f, -.1f, 0), (-.46f, .3f, 0), (0, .62f, 0), (.46f, .3f, 0), (.48f, -.1f, 0)).Color(0x14B8C9),
        (Cylinder(.25f, .16f, .06f).Turn(z: 90).At(.46f, -.18f).Color(0x14B8C9)
            + Cylinder(.21f, .14f, .06f).Turn(z: 90).At(.34f, -.18f).Color(0x3A2E4E, SATIN)
            + Cylinder(.13f, .04f).Turn(z: 90).At(.55f, -.18f).Color(0xFFD21F)).Mirror());

    /// <summary>
    /// Even folds are larger and white, odd ones smaller and dark, which makes the pleats. Buttons
    /// use i % 2 for the column and integer i / 2 for the row: i = 5 lands at x -.37, y .09.
    /// </summary>
    Toy Accordion() => new(
        Part.Repeat(7, i => Box(.09f, i % 2 == 0 ? .76f : .64f, i % 2 == 0 ? .4f : .3f, .03f).At(-.24f + i * .08f, 0)
            .Color(i % 2 == 0 ? WHITE : 0x3A2E4E)),
        Box(.24f, .84f, .46f, .06f).At(-.42f, 0).Color(0xD3204F, LACQUER)
            + Box(.24f, .84f, .46f, .06f).At(.42f, 0).Color(0xD3204F, LACQUER),
        Part.Repeat(5, i => Box(.13f, .12f, .06f, .015f).At(.43f, -.3f + i * .15f, .23f)).Color(WHITE),
        Part.Repeat(8, i => Ball(.035f).At(-.47f + i % 2 * .1f, -.27f + i / 2 * .18f, .23f)).Color(0xFFD21F));

    /// <summary>
    /// Strings shorten as the frame narrows: the first runs from .74 to -.6, the fifth from .5 to
    /// .12.
    /// </summary>
    Toy Harp() => new(
        Tube((-.34f, -.72f, 0, .09f), (-.42f, .2f, 0, .08f), (-.4f, .7f, 0, .09f)).Color(0x12B5A0, LACQUER),
        Tube((-.4f, .72f, 0, .08f), (-.18f, .8f, 0, .07f), (.08f, .5f, 0, .07f), (.44f, .52f, 0, .08f)).Color(0x12B5A0, LACQUER),
        Tube((.46f, .5f, 0, .08f), (.2f, -.16f, 0, .11f), (-.3f, -.72f, 0, .13f)).Color(0x0C9484, LACQUER),
        Part.Repeat(5, i => Tube(.016f, (-.28f + i * .13f, .74f - i * .06f, 0), (-.28f + i * .13f, -.6f + i * .18f, 0)))
            .Color(0xFFE14D)) { size = 1.02f };

    /// <summary>
    /// The second note is the first shifted by (.62, .12), stem and head alike; move both together
    /// or the head leaves its stem.
    /// </summary>
    Toy MusicNote() => new(
        Plate(Figure.Stroke(.13f, (-.22f, -.4f), (-.22f, .5f)) + Figure.Stroke(.13f, (.4f, -.28f), (.4f, .62f))
            + Figure.Stroke(.24f, (-.16f, .48f), (.34f, .6f)), .22f, .05f).Color(0x4A36D8, LACQUER),
        Ball(.24f, .17f, .16f).Turn(z: 20).At(-.36f, -.42f).Color(0x4A36D8, LACQUER)
            + Ball(.24f, .17f, .16f).Turn(z: 20).At(.26f, -.3f).Color(0x4A36D8, LACQUER)) { size = .95f };

    /// <summary>
    /// The red band's radius of .445 matches the bell's wall at y -.2, so it needs adjusting when
    /// the profile changes.
    /// </summary>
    Toy Bell() => new(
        Lathe((0, -.3f), (.4f, -.32f), (.52f, -.36f), (.5f, -.28f), (.38f, -.1f), (.33f, .15f), (.25f, .36f), (0, .45f))
            .Color(0xFFB514, LACQUER),
        Ball(.11f).At(0, -.4f).Color(BROWN),
        Ring(.1f, .045f).At(0, .48f).Color(0xE8202E),
        Ring(.445f, .03f).Turn(x: 90).At(0, -.2f).Color(0xE8202E));
}

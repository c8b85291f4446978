/*
 * Models the animals of the toy set, one method to a toy, from balls, tubes, cylinders and fired
 * clay. In all of them y points up, z to the front and x to the side, so paired limbs, ears and
 * eyes are built at positive x and doubled by Mirror. Sitting and Nose supply the body and nose
 * that the panda, bunny, cat and lion share; the others start from bodies of their own. Moves and
 * turns apply in the order written, about the origin, so swapping them puts a piece elsewhere.
 * Pieces overlap on purpose, as a gap would show.
 */
namespace Tumblebox.Workshop;

sealed class Animals : Family
{
    public override string tag => "animals";

    /// <summary>A round head on a round body, with paws: what most furry animals have in common.</summary>
    static Part Sitting(int fur, int belly, int paws) =>
        Ball(.36f, .36f, .32f).At(0, -.32f).Color(fur, SATIN)
        + Ball(.25f, .26f, .1f).At(0, -.34f, .25f).Color(belly, SATIN)
        + Ball(.42f, .37f, .36f).At(0, .24f, .03f).Color(fur, SATIN)
        + (Ball(.1f, .19f, .1f).Turn(x: -35, z: 25).At(.32f, -.2f, .17f)
            + Ball(.14f, .11f, .19f).At(.2f, -.6f, .2f)).Mirror().Color(paws, SATIN);

    /// <summary>
    /// It reaches only .04 before and behind z, so z has to lie close to the surface of the face or
    /// the nose sinks in or floats.
    /// </summary>
    static Part Nose(float y, float z, int color) => Ball(.06f, .045f, .04f).At(0, y, z).Color(color, LACQUER);

    /// <summary>
    /// The pieces are grouped so that the last scale widens the whole animal, face included, by the
    /// same 1.25. The black band at y -.14 has a half width of .41 against the body's .36, which is
    /// why it shows all round the chest.
    /// </summary>
    Toy Panda() => new(Part.Group([
        Sitting(WHITE, WHITE, BLACK),
        Ball(.14f).At(.3f, .55f).Mirror().Color(BLACK, SATIN),
        Ball(.12f, .14f, .06f).Turn(z: 25).At(.17f, .25f, .34f).Mirror().Color(BLACK, SATIN),
        Ball(.045f).At(.155f, .28f, .4f).Mirror().Color(WHITE, LACQUER),
        Ball(.41f, .13f, .35f).At(0, -.14f).Color(BLACK, SATIN),
        Nose(.13f, .4f, BLACK),
        Ball(.09f).At(0, -.45f, -.3f).Color(BLACK, SATIN)]).Scale(1.25f, 1, 1.15f)) { size = 1.15f };

    /// <summary>
    /// The inner ear is thinner than the outer one but sits .045 further forward, so it reaches z
    /// .095 where the outer ear ends at .08. Both are turned and moved as one, and only then
    /// mirrored, which keeps them together.
    /// </summary>
    Toy Bunny1() => new(
        Sitting(0xFFC4DC, WHITE, 0xFFC4DC),
        (Ball(.11f, .34f, .08f).Color(0xFFC4DC, SATIN)
            + Ball(.06f, .25f, .05f).At(0, -.02f, .045f).Color(0xFF6FA8, SATIN)).Turn(z: -10).At(.17f, .82f).Mirror(),
        Eyes(.17f, .28f, .35f, .055f),
        Nose(.17f, .4f, 0xFF4F8B),
        Box(.12f, .1f, .03f, .014f).At(0, .05f, .37f).Color(WHITE),
        Ball(.15f).At(0, -.4f, -.32f).Color(WHITE, MATT)) { size = 1.05f };

    /// <summary>
    /// The stripes are flat discs pushed through the head. The middle one reaches z .40 at its
    /// height, where the head ends near .385, so only a sliver of it shows on the forehead. In the
    /// tail's points the fourth number is the thickness there, and its first point lies inside the
    /// body.
    /// </summary>
    Toy Cat() => new(
        Sitting(0xFF9A2B, 0xFFE7C2, 0xFFE7C2),
        Turned(.02f, (.16f, 0), (.01f, .3f)).Scale(1, 1, .6f).Turn(z: -18).At(.24f, .48f).Mirror().Color(0xFF9A2B, SATIN),
        Ball(.03f, .12f, .36f).At(0, .3f, .04f).Color(0xC85F0C, SATIN)
            + Ball(.03f, .1f, .35f).At(.13f, .3f, .02f).Mirror().Color(0xC85F0C, SATIN),
        Ball(.15f, .1f, .1f).At(0, .12f, .34f).Color(0xFFE7C2, SATIN),
        Eyes(.18f, .27f, .34f, .06f),
        Nose(.17f, .43f, 0xFF5C8A),
        Tube((0, -.5f, -.25f, .08f), (.35f, -.5f, -.42f, .08f), (.58f, -.2f, -.35f, .08f), (.5f, .05f, -.3f, .07f))
            .Color(0xFF9A2B, SATIN));

    /// <summary>
    /// The nostrils are centred at z .735, right at the front of the snout, whose disc is .14 thick
    /// around z .66. Moving the snout means moving them as well. Front and hind leg are joined
    /// first, so one Mirror gives all four.
    /// </summary>
    Toy Pig() => new(
        Ball(.5f, .4f, .4f).At(0, -.08f, -.05f).Color(0xFF8DB4),
        Ball(.34f, .32f, .28f).At(0, .06f, .36f).Color(0xFF8DB4),
        Coin(.15f, .14f, .05f).At(0, .01f, .66f).Color(0xFF5E93),
        Ball(.035f, .05f, .02f).At(.06f, .01f, .735f).Mirror().Color(0x8F2A50),
        Eyes(.16f, .16f, .58f, .045f),
        Ball(.13f, .12f, .05f).Turn(x: 35, z: -20).At(.24f, .35f, .38f).Mirror().Color(0xFF5E93),
        (Cylinder(.11f, .3f, .04f).At(.25f, -.42f, .18f) + Cylinder(.11f, .3f, .04f).At(.25f, -.42f, -.25f)).Mirror().Color(0xFF5E93),
        Tube(.035f, (0, .05f, -.42f), (.1f, .12f, -.5f), (0, .2f, -.53f), (-.06f, .1f, -.56f)).Color(0xFF5E93)) { pose = (10, -30) };

    /// <summary>
    /// Each eye is three balls, one inside the other, that get smaller and move forward: the lid
    /// ends at z .31, the white at .35 and the pupil at .39. If a smaller ball does not reach
    /// beyond the larger one, it vanishes.
    /// </summary>
    Toy Frog() => new(
        Ball(.52f, .36f, .42f).At(0, -.1f).Color(0x3FB83B),
        Ball(.4f, .24f, .12f).At(0, -.16f, .34f).Color(0xE3F59A),
        (Ball(.17f).At(.26f, .27f, .14f).Color(0x3FB83B)
            + Ball(.12f).At(.26f, .3f, .23f).Color(WHITE, LACQUER)
            + Ball(.07f).At(.25f, .31f, .32f).Color(BLACK, LACQUER)).Mirror(),
        Tube(.025f, (-.3f, .06f, .37f), (-.12f, -.01f, .47f), (.12f, -.01f, .47f), (.3f, .06f, .37f)).Color(0x14602A),
        (Ball(.22f, .15f, .3f).At(.46f, -.3f, -.05f)
            + Ball(.16f, .06f, .2f).At(.5f, -.42f, .25f)
            + Ball(.12f, .06f, .15f).At(.18f, -.42f, .42f)).Mirror().Color(0x2E9E30));

    /// <summary>
    /// The beak is modelled pointing up, flattened along z and then turned to the front. The order
    /// matters: scaling after the turn would make it shorter instead of flatter.
    /// </summary>
    Toy Penguin() => new(
        Ball(.4f, .58f, .36f).Color(0x27408F),
        Ball(.3f, .42f, .12f).At(0, -.1f, .27f).Color(WHITE),
        Ball(.14f, .16f, .08f).At(.12f, .27f, .27f).Mirror().Color(WHITE),
        Eyes(.13f, .28f, .34f, .05f),
        Turned(.015f, (.1f, 0), (.01f, .2f)).Scale(1, 1, .7f).Turn(x: 90).At(0, .16f, .33f).Color(0xFF9A14, LACQUER),
        Ball(.08f, .3f, .16f).Turn(z: 22).At(.43f, -.06f).Mirror().Color(0x27408F),
        Ball(.17f, .07f, .22f).At(.18f, -.57f, .12f).Mirror().Color(0xFF9A14));

    /// <summary>
    /// The tuft is raised by .45 before it is repeated, and that distance becomes the radius of the
    /// mane; the second At then moves the ring to the head. Ten tufts stand about .28 apart and are
    /// .34 wide, so they close up without gaps.
    /// </summary>
    Toy Lion() => new(
        Sitting(0xFFC23D, 0xFFE9B0, 0xFFC23D),
        Ball(.17f, .2f, .17f).At(0, .45f).AroundClock(10).At(0, .24f, -.04f).Color(0xB5521B, MATT),
        Ball(.17f, .12f, .1f).At(0, .12f, .34f).Color(0xFFF2D2, SATIN),
        Eyes(.17f, .29f, .34f, .055f),
        Nose(.19f, .43f, 0x6B2E14),
        Tube(.05f, (0, -.5f, -.25f), (.3f, -.5f, -.45f), (.48f, -.25f, -.45f)).Color(0xFFC23D, SATIN),
        Ball(.12f).At(.5f, -.18f, -.45f).Color(0xB5521B, MATT)) { size = 1.05f };

    /// <summary>
    /// The trunk hangs down to y -.36 and then curls up again to -.24 while it keeps moving
    /// forward, thinning from .13 to .08. The pink of the ear has the same turn as the ear and lies
    /// slightly in front of it, so it is seen from the front.
    /// </summary>
    Toy Elephant() => new(
        Ball(.46f, .42f, .44f).At(0, -.1f, -.15f).Color(0x6FA8E8),
        Ball(.34f, .34f, .3f).At(0, .18f, .25f).Color(0x6FA8E8),
        (Ball(.34f, .36f, .07f).Turn(y: 25).At(.5f, .22f, .12f).Color(0x6FA8E8)
            + Ball(.25f, .27f, .05f).Turn(y: 25).At(.51f, .21f, .17f).Color(0xFFA9C8)).Mirror(),
        Tube((0, .12f, .5f, .13f), (0, -.1f, .66f, .1f), (0, -.3f, .72f, .085f), (0, -.36f, .88f, .08f), (0, -.24f, .98f, .08f))
            .Color(0x6FA8E8),
        Eyes(.15f, .26f, .5f, .045f),
        (Cylinder(.13f, .34f, .05f).At(.24f, -.45f, .08f)
            + Cylinder(.13f, .34f, .05f).At(.24f, -.45f, -.36f)).Mirror().Color(0x5088CC)) { pose = (12, -30) };

    Toy Cow()
    {
        // One wave for each axis, added up, gives uneven patches that differ on the left and
        // right. On top of the back, at (0, .33, -.15), the sum is .93 + .42 + .89 = 2.24, so
        // brown; on the flank, at (.42, -.05, -.15), it is -.71 + .05 + .89 = .23, so white. A
        // higher limit leaves less brown.
        int Patches(Vector3 p) => Sin(p.X * 6.5f + 1.2f) + Sin(p.Y * 7 + .4f) + Sin(p.Z * 6 + 2) > .75f ? 0x8A4B26 : WHITE;
        // The hooves are only paint: the legs reach from y -.59 to -.25, and what is below -.48
        // turns dark. Paint comes after At here, so the limit is measured on the standing animal
        // and must follow if the legs are moved.
        return new(
            Ball(.42f, .38f, .5f).At(0, -.05f, -.15f).Paint(Patches, SATIN),
            Ball(.28f, .3f, .26f).At(0, .2f, .36f).Color(WHITE, SATIN),
            Ball(.23f, .15f, .14f).At(0, .04f, .54f).Color(0xFFB1B8, SATIN),
            Ball(.035f).At(.09f, .06f, .67f).Mirror().Color(0xB04A62),
            Eyes(.13f, .28f, .58f, .045f),
            (Tube((.15f, .42f, .34f, .06f), (.28f, .56f, .34f, .045f), (.26f, .7f, .36f, .015f)).Color(0xFFDC9A)
                + Ball(.16f, .08f, .06f).Turn(z: -15).At(.38f, .34f, .32f).Color(0x8A4B26, SATIN)).Mirror(),
            (Cylinder(.1f, .34f, .03f).At(.2f, -.42f, .15f)
                + Cylinder(.1f, .34f, .03f).At(.2f, -.42f, -.42f)).Mirror().Paint(p => p.Y < -.48f ? COCOA : WHITE, SATIN),
            Ball(.13f, .09f, .12f).At(0, -.42f, -.22f).Color(0xFFB1B8)) { pose = (10, -30) };
    }

    /// <summary>
    /// The fleece is three rows of six balls. The middle row stands further out, at .38 instead of
    /// .27, and each row is turned 30 degrees from the one below, so its balls sit over the gaps.
    /// The turn comes before the final move, so the rows circle their own middle. The large ball
    /// fills the inside.
    /// </summary>
    Toy Sheep() => new(
        Part.Group(from row in Enumerable.Range(0, 3) from i in Enumerable.Range(0, 6)
                   select Ball(.2f).At(0, 0, row == 1 ? .38f : .27f).Turn(y: i * 60 + row * 30).At(0, -.2f + row * .2f, -.08f)).Color(0xFFFDF6, MATT),
        Ball(.35f).At(0, 0, -.08f).Color(0xFFFDF6, MATT),
        Ball(.19f, .25f, .2f).At(0, .12f, .47f).Color(0x4A4360, SATIN),
        Ball(.17f, .11f, .14f).At(0, .35f, .38f).Color(0xFFFDF6, MATT),
        GoggleEyes(.09f, .18f, .62f, .055f),
        (Ball(.14f, .06f, .06f).Turn(z: -20).At(.26f, .2f, .42f)
            + Cylinder(.07f, .3f).At(.17f, -.5f, .13f)
            + Cylinder(.07f, .3f).At(.17f, -.5f, -.28f)).Mirror().Color(0x4A4360, SATIN)) { pose = (10, -30) };

    /// <summary>
    /// Body, neck, head and tail are joined as clay before firing, so they become one part with one
    /// colour. Each spine is given as height, depth and tilt, and is raised by a further .04: the
    /// third stands at y .22 and z -.13, leaning back 55 degrees. Halving their width makes plates
    /// of the cones.
    /// </summary>
    Toy Dinosaur() => new(
        (Clay.Ball(0, -.2f, -.05f, .33f, .36f, .36f) + Clay.Rod((0, -.05f, .05f), (0, .32f, .2f), .22f, .16f)
            + Clay.Ball(0, .42f, .32f, .22f, .2f, .28f)
            + Clay.Rod((0, -.3f, -.25f), (0, -.45f, -.68f), .22f, .07f)).Fire().Color(0x18B9A6),
        Ball(.2f, .28f, .1f).At(0, -.18f, .27f).Color(0xFFE58A),
        Part.Group(new[] { (.6f, .1f, 0f), (.42f, -.02f, -45f), (.18f, -.13f, -55f), (-.02f, -.3f, -50f), (-.18f, -.5f, -35f) }
            .Select(s => Cone(.1f, .01f, .2f, .01f).Scale(.5f, 1, 1).Turn(x: s.Item3).At(0, s.Item1 + .04f, s.Item2))).Color(0xFF8B1F),
        Eyes(.15f, .5f, .42f, .05f),
        (Ball(.15f, .16f, .2f).At(.22f, -.5f, .05f)
            + Ball(.06f, .06f, .13f).At(.2f, -.02f, .3f)).Mirror().Color(0x0E9687)) { pose = (5, -45) };

    Toy Giraffe()
    {
        // The three waves are multiplied, so wherever one of them is near 0 the ground colour
        // shows, and those lines part the spots from each other. The limit of .18 widens the
        // lines; at 0 the spots would touch at their corners.
        int Spots(Vector3 p) => Sin(p.X * 13 + 2) * Sin(p.Y * 12) * Sin(p.Z * 13 + 1) > .18f ? 0xB5651D : 0xFFCB3D;
        // Body and neck are painted by the same function in the same space, so the pattern runs on
        // across the joint. The hooves are wider than the legs, .08 against .07, and reach
        // slightly lower, so they enclose the ends of the legs.
        return new(
            Ball(.26f, .24f, .38f).At(0, -.25f, -.08f).Paint(Spots, SATIN),
            Tube((0, -.2f, .16f, .14f), (0, .2f, .26f, .11f), (0, .62f, .34f, .1f)).Paint(Spots, SATIN),
            Ball(.15f, .14f, .22f).At(0, .72f, .44f).Color(0xFFCB3D, SATIN),
            Ball(.12f, .1f, .1f).At(0, .67f, .6f).Color(0xFFE9BC, SATIN),
            Eyes(.13f, .78f, .46f, .04f),
            (Tube(.03f, (.06f, .8f, .36f), (.07f, 1, .34f)).Color(0xB5651D) + Ball(.05f).At(.07f, 1.02f, .34f).Color(0x6B3713)
                + Cylinder(.07f, .45f).At(.14f, -.6f, .16f).Color(0xFFCB3D) + Cylinder(.07f, .45f).At(.14f, -.6f, -.3f).Color(0xFFCB3D)
                + Cylinder(.08f, .1f).At(.14f, -.8f, .16f).Color(0x6B3713)
                    + Cylinder(.08f, .1f).At(.14f, -.8f, -.3f).Color(0x6B3713)).Mirror()) { size = 1.08f, pose = (0, -50) };
    }

    /// <summary>
    /// A single tube makes the whole coil, from the thin tail at y -.3 up to the neck at .52, where
    /// the head is set on. The colour follows a wave along x, y and z together, which gives slanted
    /// bands; above .2 is a little less than half of each wave, so the yellow ones are narrower.
    /// </summary>
    Toy Snake() => new(
        Tube((.1f, -.3f, .08f, .05f), (.45f, -.3f, .3f, .12f), (.5f, -.28f, -.25f, .15f), (0, -.26f, -.5f, .16f),
            (-.48f, -.24f, -.15f, .16f), (-.3f, -.2f, .35f, .16f),
            (.16f, -.08f, .3f, .15f),
            (.22f, .04f, -.08f, .14f),
            (-.05f, .2f, -.2f, .13f),
            (-.12f, .42f, 0, .12f),
            (0, .52f, .2f, .13f))
            .Paint(p => Sin(p.X * 8 + p.Z * 9 + p.Y * 9) > .2f ? 0xFFE03A : 0xC235D6),
        Ball(.19f, .14f, .23f).At(0, .54f, .28f).Color(0xC235D6),
        GoggleEyes(.11f, .64f, .34f, .065f),
        Tube(.02f, (0, .5f, .45f), (0, .5f, .62f), (.05f, .54f, .7f)).Color(RED)) { pose = (20, 0) };

    /// <summary>
    /// It stands on one leg, so the legs are two separate tubes without Mirror: one goes straight
    /// down to the foot, the other bends at y -.48 and folds back under the body. The bill is one
    /// tube too, and its black tip is whatever lies below y .7.
    /// </summary>
    Toy Flamingo() => new(
        Ball(.28f, .27f, .42f).At(0, 0, -.08f).Color(0xFF5FA2),
        Tube((0, .05f, .22f, .11f), (0, .2f, .48f, .08f), (0, .48f, .38f, .07f), (0, .7f, .28f, .075f), (0, .8f, .42f, .1f))
            .Color(0xFF5FA2),
        Tube((0, .79f, .48f, .07f), (0, .74f, .62f, .055f), (0, .62f, .66f, .03f)).Paint(p => p.Y < .7f ? BLACK : 0xFFE6CF),
        Eyes(.09f, .85f, .44f, .03f),
        Ball(.06f, .16f, .3f).Turn(x: 12).At(.27f, .03f, -.14f).Mirror().Color(0xE6337F),
        Tube(.045f, (0, -.2f, 0), (0, -.85f, 0)).Color(0xE6337F) + Ball(.13f, .04f, .16f).At(0, -.87f, .05f).Color(0xE6337F),
        Tube(.04f, (.1f, -.2f, 0), (.12f, -.48f, .16f), (.04f, -.5f, -.06f)).Color(0xE6337F)) { size = 1.05f, pose = (0, -60) };

    /// <summary>
    /// The border between red and yellow slopes with z: it lies at y .06 at the front of the chest,
    /// where z is .28, and at -.10 at the back. Head and body are fired as one, so a single paint
    /// rule covers both.
    /// </summary>
    Toy Parrot() => new(
        (Clay.Ball(0, -.1f, 0, .3f, .42f, .28f)
            + Clay.Ball(0, .35f, .05f, .25f)).Fire().Paint(p => p.Y > -.02f
            + .3f * p.Z ? 0xEE2B35 : 0xFFCE1F),
        (Ball(.08f, .36f, .2f).Turn(x: 15, z: 8).At(.3f, -.15f, -.06f).Color(0x1E7BF0)
            + Ball(.13f, .14f, .06f).At(.12f, .38f, .24f).Color(WHITE)).Mirror(),
        Eyes(.13f, .4f, .3f, .045f),
        Tube((0, .36f, .28f, .1f), (0, .3f, .42f, .08f), (0, .17f, .44f, .025f)).Color(0x3A3550, LACQUER),
        Tube((0, -.4f, -.1f, .1f), (0, -.75f, -.3f, .09f), (0, -1, -.42f, .03f)).Scale(1.3f, 1, 1).Color(0x1E7BF0),
        Ball(.07f, .06f, .12f).At(.12f, -.5f, .14f).Mirror().Color(0x6E6A80));

    /// <summary>
    /// One whole side, with eye, tuft, wing and foot, is built at positive x and mirrored once. The
    /// discs of the eye get smaller towards the front, with radii of .19, .13 and .075, so each
    /// leaves a rim of the one behind it.
    /// </summary>
    Toy Owl() => new(
        Ball(.42f, .5f, .36f).Color(0x8B5BD6, SATIN),
        Ball(.3f, .3f, .12f).At(0, -.16f, .27f).Color(0xE8D4FF, SATIN),
        (Coin(.19f, .08f).Turn(y: 15).At(.17f, .2f, .32f).Color(0xFFF3D6, SATIN) + Ball(.13f, .13f, .07f).At(.16f, .2f, .37f)
            .Color(0xFFB400, LACQUER) + Ball(.075f, .075f, .05f).At(.155f, .2f, .42f).Color(BLACK, LACQUER)
            + Turned(.01f, (.12f, 0), (.01f, .26f)).Turn(z: -30).At(.24f, .38f).Color(0x5E32A6, SATIN)
                + Ball(.09f, .3f, .2f).Turn(z: 12).At(.41f, -.08f).Color(0x5E32A6, SATIN)
            + Ball(.1f, .06f, .12f).At(.15f, -.49f, .16f).Color(0xFF9A14)).Mirror(),
        Turned(.01f, (.06f, 0), (.005f, .15f)).Turn(x: 150).At(0, .14f, .4f).Color(0xFF9A14));

    /// <summary>
    /// The tail is melted into the body before the head is added, so that blend does not involve
    /// the head. The bill begins at z .47, well inside the head, whose front is at .65.
    /// </summary>
    Toy Duck() => new(
        (Clay.Ball(0, 0, 0, .45f, .4f, .62f).Melt(Clay.Rod((0, .1f, -.5f), (0, .3f, -.72f), .12f), .25f)
            + Clay.Ball(0, .55f, .32f, .33f)).Fire().Color(0xFFD21F),
        Ball(.17f, .06f, .19f).At(0, .49f, .66f).Color(0xFF7A14),
        Eyes(.17f, .66f, .57f, .06f),
        Ball(.08f, .2f, .3f).Turn(x: 15, y: -10).At(.42f, .05f, -.08f).Mirror().Color(0xFFBE0F)) { pose = (10, 50) };

    /// <summary>
    /// The shell's broken edge comes from Warp: points above y -.02 move up or down by as much as
    /// .07 in eight waves round the rim, while the bowl below stays smooth. The spots alternate
    /// between two heights, and the lower ones sit at .40 instead of .45 because the shell is
    /// narrower there.
    /// </summary>
    Toy Chick() => new(
        Ball(.4f, .44f, .4f).At(0, .04f).Color(0xFFE94A, SATIN),
        Loft(Outline.Circle(1), (.1f, -.5f), (.34f, -.42f), (.46f, -.15f), (.46f, .02f), (.46f, .02f))
            .Warp(p => p with { Y = p.Y < -.02f ? p.Y : p.Y + .07f * Sin(8 * Atan2(p.X, p.Z)) }).Color(0xF4FAFF),
        Eyes(.16f, .22f, .34f, .05f),
        Cone(.07f, .01f, .15f, .01f).Turn(x: 90).At(0, .13f, .44f).Color(0xFF7A14),
        Ball(.12f, .06f, .16f).At(.15f, -.5f, .1f).Mirror().Color(0xFF7A14),
        Part.Repeat(7, i => Ball(.07f, .06f, .03f).At(0, -.14f - i % 2 * .14f, .45f - i % 2 * .05f).Turn(y: i * 51)).Color(0x5CD3E8),
        Tube((0, .45f, 0, .04f), (.05f, .58f, 0, .03f), (.14f, .6f, 0, .015f)).Color(0xFFE94A)) { size = .92f };
}

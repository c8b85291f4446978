/*
 * Draws pictures for character codes, each as a short list of strokes. DrawSign looks up the code,
 * has the helpers below it build lines, filled areas, dots and rings around a middle of 0, 0, and
 * finally shifts all points to where they belong in a glyph. Cut marks a stroke that takes away
 * instead of adding, which is how holes and gaps come about. No state is kept: the same code gives
 * an equal list each time, and a code without a sign gives null.
 */
using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>Signs on the buttons of the makers' and testers' tools. Points count from the sign's middle.</summary>
static partial class BrushGlyphs
{
    /// <summary>
    /// Pen width along the outline of a filled area, in the units of the points. A pen is a whole
    /// width, as Dot shows by doubling its radius, so half of this, 3 units, lies outside the
    /// outline: a corner at 36 reaches to about 39. Leave that room when placing corners.
    /// </summary>
    const float ROUNDED = 6;
    /// <summary>
    /// Both bounds belong to the range. It lies in the part of Unicode left for private use, so no
    /// sign takes the place of a letter.
    /// </summary>
    const int FIRST_SIGN = 0xF000;
    const int LAST_SIGN = 0xF8FF;

    /// <summary>On a line with capital letters.</summary>
    static readonly Vector2 MIDDLE = new(50, 36);

    /// <summary>
    /// Null means that there is no sign for the character, either because it is out of range or
    /// because no arm of the switch knows it. Otherwise the strokes and their points are new arrays
    /// on each call, so a caller may keep or change them without touching another's.
    /// </summary>
    static Stroke[]? DrawSign(int character)
    {
        // Ordinary letters leave here before the switch is tried. A sign added with a code outside
        // the range would never be reached, unless the bounds are moved as well.
        if (character is < FIRST_SIGN or > LAST_SIGN)
            return null;
        // Strokes count in the order listed: a cut follows what it opens, and what is to stand in
        // the gap follows the cut. The people sign cuts a disc of radius 18 at 0, 14 and then sets
        // a head of radius 13 there, leaving a rim of 5. A cut may run past the shape to open its
        // edge, like the slit in the book, which goes on to 40 where the cover ends at 26.
        // Positive y is up: the arrow called up has its tip at 0, 28. The compiler refuses a code
        // that is listed twice.
        Stroke[]? strokes = character switch
        {
            0xF005 => [Area(0, 35, -10, 12, -35, 9, -16, -7, -22, -32, 0, -19, 22, -32, 16, -7, 35, 9, 10, 12)], // star
            0xF007 => [Dot(0, 17, 16), Area(-30, -34, -28, -16, -14, -8, 14, -8, 28, -16, 30, -34)], // person
            0xF00C => [Pen(15, -28, 0, -8, -22, 30, 22)], // check
            0xF00D => [Pen(13, -22, -22, 22, 22), Pen(13, -22, 22, 22, -22)], // cross
            0xF013 => [Dot(0, 0, 25), Pen(13, 16, 0, 30, 0), Pen(13, 11, 11, 21, 21), Pen(13, 0, 16, 0, 30), Pen(13, -11, 11, -21, 21), Pen(13, -16, 0, -30, 0), Pen(13, -11, -11, -21, -21), Pen(13, 0, -16, 0, -30), Pen(13, 11, -11, 21, -21), Cut(Dot(0, 0, 11))], // gear
            0xF017 => [Circle(9, 0, 0, 30), Pen(8, 0, 17, 0, 0, 13, -8)], // clock
            0xF019 => [Pen(14, 0, 32, 0, 0), Area(-22, 2, 22, 2, 0, -18), Pen(9, -34, -16, -34, -32, 34, -32, 34, -16)], // fetch
            0xF02B => [Area(-32, 8, -32, 30, -10, 30, 32, -10, 8, -34), Cut(Dot(-18, 16, 6))], // tag
            0xF02D => [Area(-26, -34, -26, 34, 26, 34, 26, -34), Cut(Pen(6, -16, -20, 40, -20)), Cut(Pen(7, -8, 16, 14, 16))], // book
            0xF03E => [Area(-36, -28, -36, 28, 36, 28, 36, -28), Cut(Area(-27, -19, -27, 19, 27, 19, 27, -19)), Area(-26, -20, -10, 4, 2, -8, 12, 4, 26, -20), Dot(14, 11, 5)], // picture
            0xF04B => [Area(-20, 30, -20, -30, 30, 0)], // play
            0xF053 => [Pen(13, 12, 28, -14, 0, 12, -28)], // back
            0xF054 => [Pen(13, -12, 28, 14, 0, -12, -28)], // next
            0xF057 => [Dot(0, 0, 35), Cut(Pen(10, -12, -12, 12, 12)), Cut(Pen(10, -12, 12, 12, -12))], // fault
            0xF059 => [Dot(0, 0, 35), Cut(Pen(9, -11, 9, -4, 18, 6, 17, 11, 8, 6, 0, 0, -5, 0, -9)), Cut(Dot(0, -20, 5))], // help
            0xF05A => [Dot(0, 0, 35), Cut(Dot(0, 16, 6)), Cut(Pen(9, 0, 3, 0, -18))], // info
            0xF062 => [Pen(13, 0, -28, 0, 26), Pen(13, -24, 4, 0, 28, 24, 4)], // up
            0xF063 => [Pen(13, 0, 28, 0, -26), Pen(13, -24, -4, 0, -28, 24, -4)], // down
            0xF067 => [Pen(14, -28, 0, 28, 0), Pen(14, 0, -28, 0, 28)], // plus
            0xF068 => [Pen(14, -28, 0, 28, 0)], // minus
            0xF06D => [Area(2, 38, 10, 18, 24, 6, 28, -14, 16, -32, -16, -32, -28, -14, -20, 10, -10, 0), Cut(Area(0, -4, 10, -18, 4, -27, -4, -27, -10, -18))], // flame
            0xF071 => [Area(0, 32, 36, -28, -36, -28), Cut(Pen(9, 0, 12, 0, -6)), Cut(Dot(0, -19, 5))], // warning
            0xF073 => [Area(-30, -32, -30, 24, 30, 24, 30, -32), Pen(10, -14, 22, -14, 36), Pen(10, 14, 22, 14, 36), Cut(Pen(6, -40, 12, 40, 12)), Cut(Dot(-16, -4, 5)), Cut(Dot(0, -4, 5)), Cut(Dot(16, -4, 5)), Cut(Dot(-16, -20, 5)), Cut(Dot(0, -20, 5)), Cut(Dot(16, -20, 5))], // calendar
            0xF077 => [Pen(13, -28, -12, 0, 14, 28, -12)], // fold
            0xF07A => [Pen(8, -38, 28, -28, 28, -18, -8), Area(-22, 18, 32, 18, 24, -8, -18, -8), Dot(-12, -26, 8), Dot(18, -26, 8)], // cart
            0xF07C => [Area(-34, -24, -34, 26, -12, 26, -6, 18, 24, 18, 24, 6, -18, 6), Area(-30, -28, -18, 0, 38, 0, 26, -28)], // open
            0xF091 => [Area(-18, 32, 18, 32, 16, 8, 6, -4, -6, -4, -16, 8), Pen(10, 0, -4, 0, -26), Pen(12, -16, -31, 16, -31), Pen(7, -20, 25, -33, 25, -29, 8, -14, 3), Pen(7, 20, 25, 33, 25, 29, 8, 14, 3)], // cup
            0xF0A6 => [Pen(13, -8, 30, -8, -6), Area(-12, -32, -28, -8, -20, -2, -12, -8, -8, 6, 22, 4, 28, -8, 22, -32)], // pointing
            0xF0AD => [Pen(14, -26, -26, 10, 10), Dot(17, 17, 17), Cut(Pen(14, 18, 18, 40, 40))], // wrench
            0xF0C0 => [Dot(-28, 10, 9), Dot(28, 10, 9), Area(-42, -26, -38, -8, -24, -8, -24, -26), Area(42, -26, 38, -8, 24, -8, 24, -26), Cut(Dot(0, 14, 18)), Cut(Pen(14, -20, -30, -14, -8, 14, -8, 20, -30)), Dot(0, 14, 13), Area(-18, -30, -14, -10, 14, -10, 18, -30)], // people
            0xF0C1 => [Circle(9, -15, -15, 15), Circle(9, 15, 15, 15), Pen(9, -10, -10, 10, 10)], // link
            0xF0C2 => [Dot(-20, -6, 15), Dot(4, 6, 20), Dot(25, -7, 13), Area(-20, -18, -20, -4, 24, -4, 24, -17)], // cloud
            0xF0C7 => [Area(-30, -30, -30, 30, 18, 30, 30, 18, 30, -30), Cut(Area(-16, 30, -16, 16, 8, 16, 8, 30)), Cut(Dot(0, -10, 10))], // save
            0xF0E0 => [Area(-36, -24, -36, 24, 36, 24, 36, -24), Cut(Pen(7, -40, 22, 0, -6, 40, 22))], // letter
            0xF0F3 => [Area(-32, -18, -22, -6, -20, 14, -8, 28, 8, 28, 20, 14, 22, -6, 32, -18), Dot(0, -30, 8), Dot(0, 32, 5)], // bell
            0xF111 => [Dot(0, 0, 32), Cut(Arc(6, 0, 0, 20, 100, 170))], // pearl
            0xF118 => [Dot(0, 0, 35), Cut(Dot(-12, 9, 5)), Cut(Dot(12, 9, 5)), Cut(Arc(6, 0, -2, 17, 200, 340))], // smile
            0xF11B => [Pen(40, -18, 0, 18, 0), Pen(24, -26, -14, -26, -14), Pen(24, 26, -14, 26, -14), Cut(Pen(7, -28, 0, -10, 0)), Cut(Pen(7, -19, -9, -19, 9)), Cut(Dot(14, -5, 5)), Cut(Dot(24, 6, 5))], // gamepad
            0xF11E => [Pen(9, -28, -36, -28, 34), Area(-22, 30, 34, 30, 34, -6, -22, -6), Cut(Area(-20, 28, -8, 28, -8, 16, -20, 16)), Cut(Area(6, 28, 18, 28, 18, 16, 6, 16)), Cut(Area(-6, 12, 4, 12, 4, 0, -6, 0)), Cut(Area(20, 12, 32, 12, 32, 0, 20, 0))], // flag
            0xF142 => [Dot(0, 26, 8), Dot(0, 0, 8), Dot(0, -26, 8)], // more
            0xF155 => [Pen(10, 18, 16, 8, 24, -8, 24, -18, 13, -10, 3, 10, -3, 18, -13, 8, -24, -8, -24, -18, -16), Pen(8, 0, 34, 0, -34)], // money
            0xF15B => [Area(-24, -34, -24, 34, 8, 34, 24, 18, 24, -34), Cut(Pen(5, 6, 36, 6, 16, 26, 16))], // file
            0xF164 => [Area(-34, -30, -34, 4, -24, 4, -24, -30), Area(-12, -30, -12, 4, 0, 34, 10, 32, 8, 8, 32, 8, 26, -30)], // thumb
            0xF1BB => [Area(0, 38, 22, 12, -22, 12), Area(0, 22, 32, -18, -32, -18), Pen(12, 0, -18, 0, -34)], // tree
            0xF1FD => [Area(-32, -32, -32, -2, 32, -2, 32, -32), Cut(Pen(6, -40, -18, 40, -18)), Pen(8, -18, 0, -18, 14), Dot(-18, 28, 5), Pen(8, 0, 0, 0, 14), Dot(0, 28, 5), Pen(8, 18, 0, 18, 14), Dot(18, 28, 5)], // cake
            0xF21A => [Area(-34, -14, 34, -14, 22, -32, -22, -32), Area(4, 32, 4, -4, 30, -4), Area(-6, 22, -6, -4, -24, -4)], // boat
            0xF233 => [Pen(17, -25, 24, 25, 24), Cut(Dot(24, 24, 4)), Pen(17, -25, 0, 25, 0), Cut(Dot(24, 0, 4)), Pen(17, -25, -24, 25, -24), Cut(Dot(24, -24, 4))], // server
            0xF247 => [Area(-32, 14, -32, 32, 20, 32, 20, 14), Pen(7, 24, 23, 34, 23, 34, 2, 0, 2, 0, -8), Pen(14, 0, -14, 0, -32)], // roller
            0xF2DC => [Pen(8, 0, -32, 0, 32), Pen(6, -10, 34, 0, 22, 10, 34), Pen(6, 10, -34, 0, -22, -10, -34), Pen(8, 28, -16, -28, 16), Pen(6, -34, 8, -19, 11, -24, 26), Pen(6, 34, -8, 19, -11, 24, -26), Pen(8, 28, 16, -28, -16), Pen(6, -24, -26, -19, -11, -34, -8), Pen(6, 24, 26, 19, 11, 34, 8)], // snow
            0xF2EA => [Arc(10, 0, -2, 25, -120, 150), Area(-36, 30, -36, 4, -12, 6)], // undo
            0xF35B => [Dot(0, 0, 35), Cut(Pen(9, 0, 16, 0, -18)), Cut(Pen(9, -14, 4, 0, 18, 14, 4))], // newer
            0xF441 => [Area(-34, -32, 32, -32, 32, 30, 14, 30, 14, 10, -2, 10, -2, -10, -18, -10, -18, -22, -34, -22)], // steps
            0xF471 => [Dot(0, 4, 8), Pen(9, 0, 0, 0, -34), Arc(7, 0, 4, 20, -45, 45), Arc(7, 0, 4, 20, 135, 225), Arc(7, 0, 4, 34, -45, 45), Arc(7, 0, 4, 34, 135, 225)], // sending
            0xF4D6 => [Dot(-14, 12, 16), Dot(14, 12, 16), Area(-27, 2, 0, 10, 27, 2, 0, -30)], // heart
            0xF4D9 => [Area(-32, 8, -14, 8, 26, 30, 26, -24, -14, -6, -32, -6), Pen(10, -18, -8, -12, -30)], // calling
            0xF508 => [Area(-30, -26, -34, 18, -16, 0, 0, 28, 16, 0, 34, 18, 30, -26)], // crown
            0xF51E => [Pen(15, -12, -27, 24, -27), Pen(15, -24, -7, 12, -7), Pen(15, -14, 13, 22, 13), Pen(15, -22, 33, 14, 33)], // coins
            0xF534 => [Circle(10, -19, 0, 14), Circle(10, 19, 0, 14)], // endless
            0xF54E => [Area(-28, 32, 28, 32, 34, 8, -34, 8), Area(-26, 10, -26, -32, 26, -32, 26, 10), Cut(Pen(6, -40, 2, 40, 2)), Cut(Area(-12, -18, -12, -8, 12, -8, 12, -18))], // shop
            0xF571 => [Area(-24, -34, -24, 34, 24, 34, 24, -34), Cut(Pen(6, -12, 18, 12, 18)), Cut(Pen(6, -12, 2, 12, 2)), Cut(Pen(6, -12, -14, 4, -14))], // list
            0xF58D => [Circle(8, -26, 0, 10), Circle(8, 26, 0, 10), Pen(8, -12, 0, 12, 0)], // chain
            0xF662 => [Area(-34, 30, 34, 30, 8, 0, 8, -34, -8, -24, -8, 0)], // funnel
            0xF674 => [Dot(-12, 16, 13), Area(-36, -32, -34, -14, -22, -6, -2, -6, 10, -14, 12, -32), Pen(9, 18, 6, 38, 6), Pen(9, 28, -4, 28, 16)], // inviting
            0xF6F1 => [Area(-36, 0, 0, 34, 36, 0), Area(-24, 4, -24, -32, 24, -32, 24, 4), Cut(Area(-6, -40, -6, -10, 6, -10, 6, -40))], // house
            0xF714 => [Area(-34, -22, -20, 34, 6, 28, -8, -28), Cut(Area(-8, -36, -8, 26, 34, 26, 34, -36)), Area(-2, -32, -2, 20, 30, 20, 30, -32), Cut(Dot(14, -6, 8))], // cards
            0xF77D => [Dot(-20, 0, 9), Area(-32, -32, -30, -14, -10, -14, -8, -32), Dot(14, 20, 12), Area(0, -32, 2, 4, 26, 4, 30, -32)], // ages
            0xF79F => [Area(-26, -22, -30, 2, -16, 24, 8, 32, 32, 34, 34, 8, 24, -16, 2, -30), Cut(Pen(6, -40, -38, 14, 16)), Pen(8, -36, -36, -24, -24)], // leaf
            _ => null,
        };
        // Moves each point from the sign's middle to its place in the glyph: the check's first
        // point, -28, 0, becomes 22, 36, and a point at a height of -36 comes to lie at 0. Pen
        // width, filling and cut are carried over by the copy, so the shift has to touch nothing
        // but the points.
        return strokes == null ? null : [.. strokes.Select(static stroke => stroke with { points = [.. stroke.points.Select(static point => point + MIDDLE)] })];
    }

    static Stroke Pen(float pen, params ReadOnlySpan<float> numbers) => new(pen, Line(numbers));
    /// <summary>
    /// Takes no pen width, unlike Pen: the very first number is already an x. List the corners in
    /// order around the shape, without the first one again at the end; the play sign has just its
    /// three corners.
    /// </summary>
    static Stroke Area(params ReadOnlySpan<float> numbers) => new(ROUNDED, Line(numbers), isFilled: true);
    /// <summary>
    /// A single point under a pen as wide as the dot: a radius of 35 makes a pen of 70. The radius
    /// comes last here, and there is no pen to give.
    /// </summary>
    static Stroke Dot(float x, float y, float radius) => new(2 * radius, [new(x, y)]);
    /// <summary>
    /// The radius runs to the middle of the pen, not to its outer edge. Circle(9, 0, 0, 30)
    /// therefore covers from 25.5 to 34.5, which matters when a ring has to meet other strokes or
    /// stay within the glyph.
    /// </summary>
    static Stroke Circle(float pen, float x, float y, float radius) => new(pen, Ring(x, y, radius, radius));
    /// <summary>
    /// Returns a marked copy and keeps pen, points and filling, so any of the other helpers can be
    /// wrapped in it. The size of a hole is reckoned like that of a solid stroke: Cut(Dot(0, 0,
    /// 11)) opens the gear 22 units wide.
    /// </summary>
    static Stroke Cut(Stroke stroke) => stroke with { isCut = true };

    /// <param name="from">In degrees, counted to the left from the right.</param>
    static Stroke Arc(float pen, float x, float y, float radius, float from, float to) => new(pen,
        [.. Enumerable.Range(0, ROUND + 1).Select(i => (from + (to - from) * i / ROUND) * MathF.PI / 180).Select(a => new Vector2(x + radius * MathF.Cos(a), y + radius * MathF.Sin(a)))]);
}

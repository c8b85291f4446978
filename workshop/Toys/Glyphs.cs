namespace Tumblebox.Workshop;

/// <summary>
/// Fat letters and digits, drawn with one pen in a frame 1.1 units high. Signs that look alike when they lie on their
/// side or head (M W E 3, N Z 2, 6 9, L 7 V) never share a colour, and digits wear a white line that letters lack.
/// </summary>
static class Glyphs
{
    const float PEN = 0.3f, DEPTH = 0.265f;

    public static Figure Line(params (float x, float y)[] path) => Figure.Stroke(PEN, path);

    public static Figure Curve(params (float x, float y)[] path) => Figure.Curve(PEN, path);

    public static Part Letter(Figure figure, int color) => Plate(figure, DEPTH, 0.07f).Color(color, Colors.LACQUER);

    public static Part Digit(Figure figure, int color) =>
        Letter(figure, color) + Plate(figure.Grow(-0.095f), DEPTH + 0.04f, 0.03f).Color(Colors.WHITE, Colors.LACQUER);
}

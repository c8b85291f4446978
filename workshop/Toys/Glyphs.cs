namespace Tumblebox.Workshop;

/// <summary>The pen for letters and digits: one thickness for all, 1.1 units high.</summary>
static class Glyphs
{
    const float PEN = 0.3f, DEPTH = 0.3f;

    public static Figure Line(params (float x, float y)[] path) => Figure.Stroke(PEN, path);

    public static Figure Curve(params (float x, float y)[] path) => Figure.Curve(PEN, path);

    public static Part Solid(Figure figure, int color) => Shapes.Plate(figure, DEPTH, 0.07f).Color(color, Colors.LACQUER);
}

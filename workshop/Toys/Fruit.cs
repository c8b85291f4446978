using static System.MathF;
using static Tumblebox.Workshop.Colors;
using static Tumblebox.Workshop.Details;
using static Tumblebox.Workshop.Shapes;

namespace Tumblebox.Workshop;

sealed class Fruit : Family
{
    public override string tag => "fruit";

    Toy Apple() => new(
        Lathe((0, -0.4f), (0.18f, -0.5f), (0.42f, -0.36f), (0.55f, 0), (0.5f, 0.32f), (0.26f, 0.46f), (0.08f, 0.38f), (0, 0.28f))
            .Blend(p => Mix(RED, 0xFF6A3D, p.Y * 1.2f + 0.3f)),
        Stem(0.4f).At(0, 0.33f),
        Leaf(0.42f).At(0.05f, 0.55f));

    Toy Banana() => new(Tube(
        (-0.72f, 0.62f, 0, 0.05f), (-0.68f, 0.42f, 0, 0.06f), (-0.5f, 0.08f, 0, 0.17f), (0, -0.15f, 0, 0.2f),
        (0.5f, 0.08f, 0, 0.17f), (0.72f, 0.42f, 0, 0.08f), (0.74f, 0.5f, 0, 0.05f))
        .Paint(p => p.Y > 0.46f ? BROWN : YELLOW, SATIN));
}

using static Tumblebox.Workshop.Colors;
using static Tumblebox.Workshop.Details;
using static Tumblebox.Workshop.Shapes;

namespace Tumblebox.Workshop;

sealed class Animals : Family
{
    public override string tag => "animals";

    Toy Duck() => new(
        (Clay.Ball(0, 0, 0, 0.62f, 0.4f, 0.45f).Melt(Clay.Rod((-0.5f, 0.1f, 0), (-0.72f, 0.3f, 0), 0.12f), 0.25f) + Clay.Ball(0.32f, 0.55f, 0, 0.33f)).Fire().Color(YELLOW),
        Ball(0.17f, 0.06f, 0.15f).At(0.68f, 0.5f).Color(ORANGE),
        (Eye(0, 0, 0, 0.07f).Turn(y: 60).At(0.5f, 0.66f, 0.25f)).MirrorBack());

    Toy Dice() => new(Box(0.8f, 0.8f, 0.8f, 0.12f).Color(WHITE), Ball(0.1f, 0.1f, 0.03f).At(0, 0, 0.4f).Color(RED), Ring(0.3f, 0.1f).At(0, 1).Color(GREEN),
        Cylinder(0.3f, 0.3f).At(-0.8f, 0).Color(BLUE), Puff(Outline.Star(5, 0.4f, 0.2f), 0.25f).At(-0.8f, 0.8f).Color(GOLD), Ball(0.4f).At(0.8f, 1).Paint(p => p.X * p.Y * p.Z > 0 ? RED : WHITE));
}

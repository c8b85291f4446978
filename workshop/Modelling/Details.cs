namespace Tumblebox.Workshop;

/// <summary>Small things that many toys share.</summary>
static class Details
{
    /// <summary>Two shiny eyes that look at the viewer.</summary>
    public static Part Eyes(float x, float y, float z, float radius) => Eye(x, y, z, radius).Mirror();

    public static Part Eye(float x, float y, float z, float radius) =>
        Ball(radius, radius * 1.15f, radius * 0.7f).At(x, y, z).Color(BLACK, LACQUER)
        + Ball(radius * 0.36f).At(x + radius * 0.3f, y + radius * 0.45f, z + radius * 0.55f).Color(WHITE, LACQUER);

    /// <summary>Big white eyes with dark pupils.</summary>
    public static Part GoggleEyes(float x, float y, float z, float radius) =>
        (Ball(radius).At(x, y, z).Color(WHITE, LACQUER) + Ball(radius * 0.6f).At(x * 0.93f, y, z + radius * 0.55f).Color(BLACK, LACQUER)).Mirror();

    public static Part Smile(float width, float y, float z, float thickness = 0.025f) =>
        Tube(thickness, (-width, y + width * 0.35f, z - 0.02f), (0, y, z), (width, y + width * 0.35f, z - 0.02f)).Color(BLACK);

    /// <summary>A leaf that grows from the origin to the right and hangs a little.</summary>
    public static Part Leaf(float length, int color = GREEN) =>
        Ball(length / 2, length * 0.24f, 0.045f).At(length / 2, 0).Turn(x: 90)
            .Warp(p => p with { Y = p.Y + 0.35f * p.X - 0.55f * p.X * p.X / length + p.Z * p.Z * 0.5f }).Color(color, SATIN);

    public static Part Stem(float height, float thickness = 0.05f, int color = BROWN) =>
        Tube((0, -0.1f, 0, thickness), (0.01f, height * 0.5f, 0, thickness * 0.85f), (height * 0.25f, height, 0, thickness * 1.2f))
            .Color(color, MATT);

    /// <summary>A tyre with its hub, facing right and left.</summary>
    public static Part Wheel(float radius, float width, int hub = SILVER) =>
        (Cylinder(radius, width, radius * 0.2f).Color(BLACK, SATIN) + Cylinder(radius * 0.55f, width + 0.04f, 0.02f).Color(hub)).Turn(z: 90);
}

/*
 * Holds the workshop's geometry to figures that can be worked out by hand: the area of a plate's
 * caps, the volume of a hull and the height of a painted stripe. Ranges and tolerances leave room
 * for coarse tracing.
 */
namespace Tumblebox.Workshop.Tests;

public class ModellingTests
{
    /// <summary>Bars hardly wider than their rounded rim once ran into themselves and filled the gaps between them.</summary>
    [Theory]
    [InlineData(1f)]
    [InlineData(0.55f)]
    [InlineData(0.3f)]
    public void CapsCoverTheFigureAndLeaveItsHolesOpen(float detail)
    {
        var comb = Figure.Rectangle(0, 0.3f, 1, 0.3f) + Figure.Rectangle(-0.4f, 0, 0.16f, 0.8f) + Figure.Rectangle(0.4f, 0, 0.16f, 0.8f);
        // The areas are those of the figures themselves; the disc with its hole has π · (0.5² −
        // 0.2²) ≈ 0.66.
        foreach (var (figure, area) in new[] { (comb, 0.44f), (Figure.Disc(0, 0, 0.5f) - Figure.Disc(0.1f, 0, 0.2f), 0.66f) })
        {
            var plate = Plates.Build(figure.Trace(detail), 0.2f, 0.05f, detail);
            // A plate has two caps, front and back, so half the sum is the area of one.
            var caps = plate.faces.Where(f => f.flat).Sum(f => Area([.. f.corners.Select(c => plate.points[c])])) / 2;
            // The rounded rim takes its share from a cap, hence the wide lower bound. More than
            // the figure's area would mean filled holes or faces that overlap.
            Assert.InRange(caps, area * 0.5f, area);
        }

        static float Area(Vector3[] triangle) => Vector3.Cross(triangle[1] - triangle[0], triangle[2] - triangle[0]).Length() / 2;
    }

    /// <summary>Cut surfaces have most of their points in one plane, the worst case for a hull.</summary>
    [Fact]
    public void AHullBearsPointsInOnePlane()
    {
        // A grid of 7 × 7 × 7 points that fills a unit cube, so its volume is 1. The 49 points
        // with z = 0 enclose nothing.
        var points = from x in Enumerable.Range(0, 7) from y in Enumerable.Range(0, 7) from z in Enumerable.Range(0, 7) select new Vector3(x, y, z) / 6;
        Assert.Equal(1, new ConvexHull([.. points]).volume, 0.001f);
        Assert.Equal(0, new ConvexHull([.. points.Where(p => p.Z == 0)]).volume, 0.001f);
    }

    [Fact]
    public void StripesNarrowerThanAFaceStillShowWithCleanBorders()
    {
        const int RED = 0xFF0000, WHITE = 0xFFFFFF;
        var pole = Shapes.Cylinder(0.1f, 1).Paint(p => p.Y is > 0.1f and < 0.2f ? RED : WHITE);

        var corners = Skin.Triangles(pole.pieces[0], 1);

        // The borders must lie close to the painted heights 0.1 and 0.2. If the stripe were lost,
        // Min would throw on the empty sequence and the test would fail as well.
        Assert.InRange(corners.Where(c => c.color == RED).Min(c => c.position.Y), 0.095f, 0.11f);
        Assert.InRange(corners.Where(c => c.color == RED).Max(c => c.position.Y), 0.19f, 0.205f);
    }
}

/*
 * Tests that a camera turns screen points into rays and back without contradiction, and that the
 * board's view keeps its width when the screen gets taller. Screen points count from the lower
 * left, on a screen 1080 wide and at first 1920 high.
 */
namespace Tumblebox.Tests;

public class CameraTests
{
    [Fact]
    public void TheBoardsCameraKeepsRectanglesAndTallerScreensOnlyAddRoom()
    {
        new HeadlessHost().Start();
        var camera = new SceneObject("camera").Add<Camera>();
        camera.transform.SetPose(new(0, 22.5f, -6), Maths.Euler(90, 0, 0));
        camera.fieldOfView = 35.08f;
        camera.lensShift = new(0, 0.9844f);

        AssertNear(new(-4, 0, -6.11f), Ground(camera, new(0, 0)));
        // Half the height seen is 22.5 × tan(17.54°) = 7.11, so 1920 pixels show 14.22 units, 135
        // pixels each, and 1080 show 8. The lens shift moves the middle by 0.9844 × 7.11 = 7, from
        // -6 to 1.
        AssertNear(new(4, 0, 8.11f), Ground(camera, new(1080, 1920)));
        Display.SetHeight(2340);
        AssertNear(new(-4, 0, 1), Ground(camera, new(0, 1170)));
        // The 420 added pixels go half to the top and half to the bottom: 210 / 135 units more at
        // each end.
        AssertNear(new(4, 0, 8.11f + 210 / 135f), Ground(camera, new(1080, 2340)));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void APointIsSeenWhereTheRayToItGoesThrough(bool isOrthographic)
    {
        new HeadlessHost().Start();
        var camera = new SceneObject("camera").Add<Camera>();
        camera.transform.SetPose(new(3, 5, -2), Maths.Euler(20, 200, 10));
        camera.isOrthographic = isOrthographic;
        camera.lensShift = new(0.2f, -0.3f);
        var ray = camera.RayThrough(new(700, 300));
        var seen = camera.ToScreen(ray.GetPoint(12));
        // The depth is taken from the result itself, so only the place on the screen is compared.
        AssertNear(new(700, 300, seen.Z), seen, 0.1f);

        // What is drawn lies where the game is told it does.
        var drawn = Vector4.Transform(new Vector4(ray.GetPoint(12), 1), camera.projection);
        AssertNear(new(700, 300, 0), new((drawn.X / drawn.W + 1) * 540, (drawn.Y / drawn.W + 1) * 960, 0), 0.1f);
    }

    static Vector3 Ground(Camera camera, Vector2 screenPoint)
    {
        var ray = camera.RayThrough(screenPoint);
        // Solves origin.Y + t × direction.Y = 0 for the ground at height 0; the ray must not run
        // level.
        return ray.GetPoint(-ray.origin.Y / ray.direction.Y);
    }

    static void AssertNear(Vector3 expected, Vector3 actual, float tolerance = 0.02f) =>
        Assert.True(Vector3.Distance(expected, actual) < tolerance, $"{actual} in place of {expected}");
}

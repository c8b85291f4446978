namespace Tumblebox.Tests;

public class MathsTests
{
    [Theory]
    [InlineData(-90, 180, 0)]
    [InlineData(10, 20, 30)]
    [InlineData(90, 45, 0)]
    [InlineData(271, 359, 181)]
    public void AnglesComeBackAsTheSameOrientation(float x, float y, float z)
    {
        var rotation = Maths.Euler(x, y, z);
        var angles = Maths.ToEuler(rotation);
        Assert.InRange(Maths.Angle(rotation, Maths.Euler(angles)), 0, 0.2f);
        Assert.All([angles.X, angles.Y, angles.Z], angle => Assert.InRange(angle, 0, 359.9999f));
    }

    [Fact]
    public void SmoothingNeverPassesItsTarget()
    {
        float value = 0, velocity = 0;
        float[] expected = [0.0555f, 0.1678f, 0.2889f];
        foreach (var step in expected)
        {
            value = Maths.SmoothDamp(value, 0.75f, ref velocity, 0.075f, 1 / 60f);
            Assert.Equal(step, value, 0.0001f);
        }
        for (var i = 0; i < 100; i++)
            Assert.InRange(value = Maths.SmoothDamp(value, 0.75f, ref velocity, 0.075f, 1 / 60f), 0, 0.75f);
        Assert.Equal(0.75f, value, 0.0001f);
    }
}

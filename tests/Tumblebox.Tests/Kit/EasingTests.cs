namespace Tumblebox.Tests;

public class EasingTests
{
    /// <summary>At 0.3 and at 0.8 of the time, from the formulas.</summary>
    [Theory]
    [InlineData(Easing.Type.IN_QUADRATIC, 0.09000f, 0.64000f)]
    [InlineData(Easing.Type.OUT_QUADRATIC, 0.51000f, 0.96000f)]
    [InlineData(Easing.Type.IN_OUT_QUADRATIC, 0.18000f, 0.92000f)]
    [InlineData(Easing.Type.IN_CUBIC, 0.02700f, 0.51200f)]
    [InlineData(Easing.Type.OUT_CUBIC, 0.65700f, 0.99200f)]
    [InlineData(Easing.Type.IN_OUT_CUBIC, 0.10800f, 0.96800f)]
    [InlineData(Easing.Type.IN_SINE, 0.10899f, 0.69098f)]
    [InlineData(Easing.Type.OUT_SINE, 0.45399f, 0.95106f)]
    [InlineData(Easing.Type.IN_OUT_SINE, 0.20611f, 0.90451f)]
    [InlineData(Easing.Type.IN_EXPONENTIAL, 0.00781f, 0.25000f)]
    [InlineData(Easing.Type.OUT_EXPONENTIAL, 0.87500f, 0.99609f)]
    [InlineData(Easing.Type.IN_OUT_EXPONENTIAL, 0.03125f, 0.99219f)]
    [InlineData(Easing.Type.IN_CIRCULAR, 0.04606f, 0.40000f)]
    [InlineData(Easing.Type.OUT_CIRCULAR, 0.71414f, 0.97980f)]
    [InlineData(Easing.Type.IN_OUT_CIRCULAR, 0.10000f, 0.95826f)]
    [InlineData(Easing.Type.IN_ELASTIC, -0.00391f, -0.12500f)]
    [InlineData(Easing.Type.OUT_ELASTIC, 0.87500f, 1.00195f)]
    [InlineData(Easing.Type.IN_OUT_ELASTIC, 0.02394f, 1.00391f)]
    [InlineData(Easing.Type.IN_BACK, -0.08020f, 0.29420f)]
    [InlineData(Easing.Type.OUT_BACK, 0.90713f, 1.04645f)]
    [InlineData(Easing.Type.IN_OUT_BACK, -0.07883f, 1.09256f)]
    [InlineData(Easing.Type.IN_BOUNCE, 0.06937f, 0.69750f)]
    [InlineData(Easing.Type.OUT_BOUNCE, 0.68062f, 0.94000f)]
    [InlineData(Easing.Type.IN_OUT_BOUNCE, 0.04500f, 0.88625f)]
    [InlineData(Easing.Type.LINEAR, 0.30000f, 0.80000f)]
    public void CurvesFollowTheirFormulas(Easing.Type type, float early, float late)
    {
        Assert.Equal(10 + 10 * early, Easing.Apply(10, 20, 0.6f, 2, type), 0.001f);
        Assert.Equal(10 + 10 * late, Easing.Apply(10, 20, 1.6f, 2, type), 0.001f);
        Assert.Equal((10f, 20f, 20f), (Easing.Apply(10, 20, -1, 2, type), Easing.Apply(10, 20, 3, 2, type), Easing.Apply(10, 20, -1, 0, type)));
    }

    [Fact]
    public void RotationsColoursAndAnglesStayBetweenTheirEnds()
    {
        Assert.Equal(370, Easing.ApplyAngle(350, 10, 1, 1));
        Assert.Equal(-10, Easing.ApplyAngle(10, 350, 1, 1));
        Assert.Equal(360, Easing.ApplyAngle(350, 10, 1, 2), 0.001f);
        var turned = Easing.Apply(Quaternion.Identity, Maths.Euler(0, 90, 0), 0.8f, 1, Easing.Type.OUT_BACK);
        Assert.Equal(90, Maths.Angle(Quaternion.Identity, turned), 0.1f);
        Assert.Equal(Color.white, Easing.Apply(Color.black, Color.white, 0.8f, 1, Easing.Type.OUT_BACK));
    }
}

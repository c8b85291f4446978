namespace Tumblebox.Tests;

public class AnimationHelperTests
{
    readonly HeadlessHost m_host = new();

    public AnimationHelperTests() => m_host.Start();

    [Theory]
    [InlineData(Pulse.Type.LINEAR, Pulse.Mode.LOOP, 1.5f, 5)]
    [InlineData(Pulse.Type.LINEAR, Pulse.Mode.LOOP, 3, 10)]
    [InlineData(Pulse.Type.SINE, Pulse.Mode.PING_PONG, 3, 10)]
    [InlineData(Pulse.Type.SINE, Pulse.Mode.CLAMP, 3, 0)]
    [InlineData(Pulse.Type.CUBIC, Pulse.Mode.CLAMP, 1, 10)]
    [InlineData(Pulse.Type.SINE_CLIPPED, Pulse.Mode.CLAMP, 0.7f, 10)]
    [InlineData(Pulse.Type.BLIP_EARLY, Pulse.Mode.CLAMP, 0.5858f, 10)]
    [InlineData(Pulse.Type.BLIP_LATE, Pulse.Mode.CLAMP, 1.4142f, 10)]
    public void PulsesGoUpAndDown(Pulse.Type type, Pulse.Mode mode, float time, float expected) =>
        Assert.Equal(expected, Pulse.Apply(0, 10, time, 2, type, mode, 0.5f), 0.01f);

    [Fact]
    public void AnglesPulseByTheShorterWay()
    {
        Assert.Equal(370, Pulse.ApplyAngle(350, 10, 0.5f, 1), 0.001f);
        Assert.Equal(350, Pulse.ApplyAngle(350, 10, 1, 1), 0.001f);
    }

    [Fact]
    public void APunchWaitsSwellsAndRests()
    {
        var punch = new SceneObject("Icon").Add<PunchAnimation>();
        punch.Animate(0.2f);
        m_host.RunSeconds(0.18);
        Assert.Equal(1, punch.transform.localScale.X);
        m_host.RunSeconds(0.14);
        Assert.InRange(punch.transform.localScale.X, 1.13f, 1.15f);
        m_host.RunSeconds(0.5);
        Assert.Equal((1, false), (punch.transform.localScale.X, punch.animating));
    }

    [Fact]
    public void AShakeEndsWhereItBegan()
    {
        var shaker = new SceneObject("Panel").Add<Shaker>();
        shaker.transform.position = new(5, 6, 7);
        shaker.Shake();
        m_host.RunSeconds(0.1);
        Assert.NotEqual(new(5, 6, 7), shaker.transform.position);
        shaker.Shake();
        m_host.RunSeconds(0.3);
        Assert.Equal(new(5, 6, 7), shaker.transform.position);
    }

    [Fact]
    public void ASpinnerTicks()
    {
        var spinner = new SceneObject("Wheel").Add<Spinner>();
        spinner.steps = 8;
        var angles = new HashSet<float>();
        for (var i = 0; i < 60; i++)
        {
            m_host.RunFrames(1);
            angles.Add(MathF.Round(spinner.transform.eulerAngles.Z) % 360);
        }
        Assert.Equal([0, 45, 90, 135, 180, 225, 270, 315], angles.Order());
    }
}

namespace Tumblebox.Tests;

public class FaderTests : ViewsFixture
{
    public FaderTests()
    {
        StartInterface();
        Time.scale = 0;
    }

    static float opacity => Scene.FindAll<Fader>(inactive: true)[0] is var fader && fader.sceneObject.activeSelf ? fader.Get<CanvasGroup>()!.alpha : 0;

    [Fact]
    public void CoversAndUncoversWhileTimeStandsStill()
    {
        var calls = 0;
        Fader.FadeOut(0.25f, () => calls++);
        Assert.True(Fader.animating && Fader.showing);
        host.RunSeconds(0.1);
        Assert.InRange(opacity, 0.1f, 0.95f);
        host.RunSeconds(0.2);
        Assert.Equal((1, 1, true, false), (calls, opacity, Fader.showing, Fader.animating));
        Fader.FadeIn(0.25f);
        Assert.False(Fader.showing);
        host.RunSeconds(0.3);
        Assert.Equal((0, false), (opacity, Fader.animating));
        Fader.FadeOut(0, () => calls++);
        Assert.Equal((2, 0, false), (calls, opacity, Fader.showing));

        // What the caller does at the end doesn't change how it ends.
        Fader.FadeOut(0.1f, static () => Fader.FadeIn(0.1f));
        host.RunSeconds(0.3);
        Assert.Equal((1, true, false), (opacity, Fader.showing, Fader.animating));
    }

    [Fact]
    public void OneLongFrameDoesNotSwallowTheFade()
    {
        Fader.FadeOut(0.15f);
        host.frameTime = 0.5;
        host.RunFrames(3);
        Assert.True(Fader.animating);
        host.RunFrames(3);
        Assert.False(Fader.animating);
    }

    [Fact]
    public void TheBusyOverlayHoldsOffTheFingerAtOnceAndIsSeenIfItTakesLong()
    {
        Assert.False(BusyOverlay.showing);
        for (var i = 0; i < 2; i++)
        {
            BusyOverlay.Show(true);
            host.RunSeconds(0.1);
            Assert.Equal((true, 0), (BusyOverlay.showing, GetOpacity()));
            host.RunSeconds(1);
            Assert.Equal((true, 1), (BusyOverlay.showing, GetOpacity()));
            BusyOverlay.Hide();
            Assert.False(BusyOverlay.showing);
        }

        static float GetOpacity() => Scene.Find<BusyOverlay>()!.sceneObject.FindChild("Shield")!.Get<CanvasGroup>()!.alpha;
    }
}

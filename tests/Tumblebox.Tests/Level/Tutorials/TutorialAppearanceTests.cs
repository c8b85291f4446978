namespace Tumblebox.Tests;

public sealed class TutorialAppearanceTests
{
    [Fact]
    public void ItComesAfterItsDelayAndGoesWhileTheLevelStandsStill()
    {
        var host = new HeadlessHost();
        host.Start();
        Time.scale = 0;
        var made = new SceneObject("Hand", onCanvas: true);
        var group = made.Add<CanvasGroup>();
        var hand = made.Add<TutorialHand>();
        hand.Init();
        hand.Show(new(300, 400, 0), 0.5f);
        host.RunSeconds(0.4);
        Assert.Equal((0f, 300f), (group.alpha, hand.transform.position.X));
        host.RunSeconds(0.2);
        Assert.InRange(group.alpha, 0.1f, 0.99f);
        host.RunSeconds(0.3);
        Assert.Equal(1, group.alpha);
        hand.Hide();
        host.RunSeconds(0.3);
        Assert.Equal(0, group.alpha);
    }
}

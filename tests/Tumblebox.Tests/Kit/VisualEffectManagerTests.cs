namespace Tumblebox.Tests;

public class VisualEffectManagerTests : ViewsFixture
{
    const string TABLE = """
        {"effects": {
          "puff": {"path": "Effects/TestPuff", "cacheSize": 2},
          "loop": {"path": "Test/Loop", "cacheSize": 0},
          "lost": {"path": "Test/nothing"}
        }}
        """;

    public VisualEffectManagerTests()
    {
        TestFolders.Write("JSON/VisualEffects.json", TABLE);
        TestFolders.Write("Effects/TestPuff.xml", """<effect><particles sprite="soft" burst="3" life="0.4"/></effect>""");
        TestFolders.Write("Effects/TestLoop.xml", """<effect><particles sprite="soft" rate="20" duration="1" loop="true" life="0.3"/></effect>""");
        TestFolders.Write("Test/Loop.xml", """<Object inWorld="true"><Particles name="Inner" effect="TestLoop"/></Object>""");
        new SceneObject("Effects").Add<VisualEffectManager>().Init();
    }

    [Fact]
    public void WhatIsOverIsUsedAgain()
    {
        Assert.Equal(3, VisualEffectManager.count);
        var ended = 0;
        for (var round = 0; round < 3; round++)
        {
            for (var i = 0; i < 3; i++)
                Assert.NotNull(VisualEffectManager.Play("puff", new(i, 0, 0), callback: _ => ended++));
            Assert.Null(VisualEffectManager.Play("puff", create: false));
            host.RunSeconds(1);
        }
        Assert.Equal((9, 4), (ended, VisualEffectManager.count));
        Assert.Null(VisualEffectManager.Play("unheard of"));
        Assert.Contains("unheard of", Assert.Single(host.errors));
    }

    [Fact]
    public void FollowsWhatItIsAttachedToUntilThatIsGone()
    {
        var toy = new SceneObject("Toy");
        toy.transform.localScale = new(0.5f);
        var effect = VisualEffectManager.Play("loop", default, scale: new(2), attach: toy.transform, callback: static _ => Assert.Fail("It did not end by itself."))!;
        toy.transform.position = new(1, 2, 3);
        host.RunSeconds(2);
        Assert.Equal((new Vector3(1, 2, 3), Vector3.One), (effect.transform.position, effect.transform.localScale));
        toy.SetActive(false);
        host.RunFrames(1);
        Assert.True(effect.ready);
    }

    [Fact]
    public void AStoppedEffectFadesBeforeItEnds()
    {
        var ended = 0;
        var effect = VisualEffectManager.Play("loop", callback: _ => ended++)!;
        host.RunSeconds(3);
        VisualEffectManager.Stop("loop");
        host.RunFrames(2);
        Assert.True(effect.playing);
        host.RunSeconds(0.5);
        Assert.Equal((1, true), (ended, effect.ready));

        effect = VisualEffectManager.Play("loop");
        VisualEffect.Clear(ref effect);
        Assert.Null(effect);
        VisualEffectManager.ClearCache();
        Assert.Equal(0, VisualEffectManager.count);
    }
}

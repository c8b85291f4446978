/*
 * Checks the overlays that reveal prizes: when taps count, when the sound is heard, and that a
 * prize is given once however the reveal ends. Begin makes an overlay and lets it note its source
 * in m_ended when it is done, while earned compares the coins with those at the start. Tests step
 * through the animation by running the host for fractions of a second, or break it off with Leave
 * or Restart and look for the prize after the next start. Dispose also fails a test whose host has
 * collected errors.
 */
namespace Tumblebox.Tests;

public sealed class RewardOverlayTests : IDisposable
{
    readonly PrizeGame m_game = new();
    readonly List<string> m_ended = [];
    /// <summary>
    /// Field initialisers run from top to bottom, so this has to stay below m_game, which sets up
    /// the profile it reads.
    /// </summary>
    readonly int m_coins = Profile.player.coins;

    public void Dispose()
    {
        Assert.Empty(m_game.host.errors);
        m_game.Dispose();
    }

    RewardOverlay Begin(string source = "level_chest")
    {
        var overlay = PrizeGame.MakeReveal<RewardOverlay>("Chest");
        // The list takes the source as the overlay's answer, so a missing, repeated or early
        // answer shows in its content.
        overlay.Animate(source, m_ended.Add);
        return overlay;
    }

    int earned => Profile.player.coins - m_coins;

    [Fact]
    public void OneTapOpensAndAnotherTakesIt()
    {
        var overlay = Begin();
        m_game.host.RunSeconds(0.2);
        m_game.Tap();
        Assert.False(overlay.sceneObject.FindChild("Open")!.activeInHierarchy);
        m_game.host.RunSeconds(0.6);
        m_game.Tap();
        m_game.host.RunSeconds(0.6);
        Assert.Equal((true, false), (overlay.sceneObject.FindChild("RewardOverlayPrizes")!.activeInHierarchy, overlay.sceneObject.FindChild("Shut")!.activeInHierarchy));
        // Only 0.6 seconds after the tap before it, this one comes too early to take the prize.
        m_game.Tap();
        Assert.Equal(0, earned);
        m_game.host.RunSeconds(1.5);
        m_game.Tap();
        // The second of two quick taps must neither give the prize again nor answer twice.
        m_game.Tap();
        // The prize comes together with what its event notes down about it.
        Assert.Equal((0, 0), (earned, m_ended.Count));
        m_game.host.RunSeconds(0.5);
        Assert.Equal(15, earned);
        Assert.Equal(["level_chest"], m_ended);
        Assert.False(overlay.IsShowing);
        Assert.True(FeedbackManager.isThereAnyCoinsInFeedbackList);
    }

    [Theory]
    [InlineData("Chest", "level_chest")]
    [InlineData("TeamChest", "team_chest3")]
    public void AChestBurstsOpenWhenItIsHeard(string reveal, string source)
    {
        // The test waits for a playing SoundEffect, so it sets up the sound manager itself.
        new SceneObject("Sounds").Add<SoundEffectManager>().Init();
        var overlay = PrizeGame.MakeReveal<RewardOverlay>(reveal);
        overlay.Animate(source, m_ended.Add);
        m_game.host.RunSeconds(4);
        m_game.Tap();
        Assert.True(m_game.host.RunUntil(static () => Scene.FindAll<SoundEffect>().Exists(static effect => effect.state == SoundEffect.State.PLAYING), 2));
        var heard = Time.unscaledNow;
        Assert.True(m_game.host.RunUntil(() => overlay.sceneObject.FindChild("RewardOverlayPrizes")!.activeInHierarchy, 2));
        // The prizes have to appear 0.35 to 0.5 seconds after the sound is first seen playing, so
        // a change to the animation's timing has to keep to the sound.
        Assert.InRange(Time.unscaledNow - heard, 0.35, 0.5);
    }

    /// <summary>The arrival, the opening, the opened chest and its fading.</summary>
    [Theory]
    [InlineData(0.1, 0)]
    [InlineData(1.5, 0)]
    [InlineData(1.5, 0.5)]
    [InlineData(1.5, 2.5)]
    [InlineData(1.5, 2.5, 0.1)]
    public void WhoLeavesMeanwhileHasThePrizeOnce(double untilTap, double untilEnd, double fading = 0)
    {
        Begin();
        m_game.host.RunSeconds(untilTap);
        // Zero means that the chest is never tapped, so the first two rows leave during the
        // arrival and before the opening.
        if (untilEnd > 0)
            m_game.Tap();
        m_game.host.RunSeconds(untilEnd);
        if (fading > 0)
            m_game.Tap();
        m_game.Leave();
        // Leaving has to give the answer by itself, before the restart; the coins are compared
        // after it, where a second gift would show as 30.
        Assert.Equal(["level_chest"], m_ended);
        m_game.Restart();
        Assert.Equal(15, Profile.player.coins - m_coins);
    }

    [Fact]
    public void ARevealWithoutPrizesGivesNothingAndAnswers()
    {
        var overlay = Begin();
        m_game.host.RunSeconds(1.5);
        m_game.Tap();
        m_game.host.RunSeconds(2);
        m_game.Tap();
        m_game.host.RunSeconds(1);
        // The same overlay is used again for a source without prizes. Its answer must not come
        // within the call, but shortly afterwards.
        overlay.Animate("stars_tournament", m_ended.Add);
        Assert.Equal(["level_chest"], m_ended);
        m_game.host.RunSeconds(0.1);
        Assert.Equal(["level_chest", "stars_tournament"], m_ended);
        Assert.Equal((15, false), (earned, overlay.IsShowing));
    }

    [Fact]
    public void APrizeThatItsEventHasGivenUpIsGivenAtTheNextStart()
    {
        PrizeGame.MakeReveal<RewardOverlayGeneric>("Single").Animate(new(Reward.Type.COIN, 50), "deepLink", null);
        m_game.host.RunSeconds(0.5);
        m_game.Restart();
        Assert.Equal(m_coins + 50, Profile.player.coins);
        Assert.True(FeedbackManager.isThereAnyCoinsInFeedbackList);
        // The second restart shows that the waiting prize was removed when it was given; otherwise
        // the coins would grow by 50 again.
        m_game.Restart();
        Assert.Equal(m_coins + 50, Profile.player.coins);
    }

    [Fact]
    public void AGiftIsFoundByTheNameOfItsPrizesAndNeverLost()
    {
        // There is no callback here, so the prize has to reach the player through the restart
        // alone.
        PrizeGame.MakeReveal<RewardOverlay>("DailyGift").Animate("miniGame", null);
        m_game.host.RunSeconds(0.5);
        m_game.Restart();
        Assert.Equal(m_coins + 15, Profile.player.coins);
    }

    [Fact]
    public void OnlyTheChestOfTheEventIsSeen()
    {
        var overlay = Begin("star_chest");
        foreach (var (source, chest) in new[] { ("star_chest", "StarChest"), ("level_chest", "LevelChest") })
        {
            overlay.Animate(source, null);
            // The whole list is compared, so in the second round a star chest left over from the
            // first would fail.
            Assert.Equal([chest], overlay.sceneObject.FindChild("Shut")!.GetAllInChildren<Picture>().Select(static p => p.name));
        }
    }
}

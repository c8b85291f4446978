namespace Tumblebox.Tests;

/// <summary>A booster is given away once, while the level waits.</summary>
public sealed class BoosterLessonTests : IDisposable
{
    static readonly string[] BOOSTERS = [.. Enum.GetValues<Boost.Type>().Select(JSONUtils.EnumToKey), "shuffle"];

    readonly LevelGame m_game = new(hasScreen: true, hasPlainToys: false, hasLessons: true);

    public void Dispose() => m_game.Dispose();

    [Fact]
    public void ATapOnItsButtonTeachesEachBooster()
    {
        foreach (var id in BOOSTERS)
        {
            var button = Begin(id);
            var time = m_game.level.timeRemaining;
            var owned = CountOwned();
            m_game.host.RunSeconds(1);
            Assert.Equal((id, time), (id, m_game.level.timeRemaining));
            Assert.All(m_game.level.board.items!, static item => Assert.False(item.interactable));

            m_game.host.Tap(new(button.position.X, button.position.Y));
            m_game.host.RunSeconds(1);
            Assert.Contains(id, Profile.tutorials.completed);
            Assert.Equal((id, owned), (id, CountOwned()));
            AssertIsOver(button);
        }
        var stats = m_game.level.stats;
        Assert.Equal((0, 0), (stats.hintsUsed, stats.freezeTimeUsed));
        Assert.Empty(m_game.host.errors);
    }

    [Fact]
    public void EscapeOrAnEarlyEndGivesTheButtonBack()
    {
        var button = Begin("hint");
        m_game.host.Press(Key.ESCAPE);
        m_game.host.RunSeconds(0.5);
        Assert.Equal((true, false), (Profile.tutorials.completed.Contains("hint"), PopupManager.showing));
        AssertIsOver(button);

        button = Begin("magnet");
        Scene.Find<Tutorial>()!.sceneObject.Destroy();
        m_game.host.RunFrames(2);
        AssertIsOver(button);
        Assert.Empty(m_game.host.errors);
    }

    static string CountOwned() => string.Join(' ', Enum.GetValues<Boost.Type>().Select(static type => $"{type} {Profile.player[type]}"));

    /// <returns>The booster's button.</returns>
    Transform Begin(string id)
    {
        var button = Utils.FindTransform(ScreenManager.GetCurrentScreen()!.transform, "BottomBar/" + (id == "shuffle" ? "ShuffleButton" : Utils.ToPascalCase(id)))!;
        Profile.progress.level = TutorialManager.GetProperties(id)!.level;
        m_game.level.Play(Playfield.GAME_AREA, null, applyEase: true);
        m_game.host.RunSeconds(0.3);
        return button;
    }

    void AssertIsOver(Transform button)
    {
        Assert.Null(Scene.Find<Tutorial>(inactive: true));
        Assert.Equal(("BottomBar", true), (button.parent!.name, button.Get<Component>()!.isActiveAndEnabled));
        var time = m_game.level.timeRemaining;
        m_game.host.RunSeconds(0.2);
        Assert.True(m_game.level.timeRemaining < time || m_game.level.GetInChildren<FreezeTime>()!.isActive);
        Assert.Contains(m_game.level.board.items!, static item => item.interactable);
    }
}

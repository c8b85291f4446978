namespace Tumblebox.Tests;

public sealed class FirstLessonTests : IDisposable
{
    readonly LevelGame m_game = new(hasScreen: true, hasLessons: true);

    public void Dispose() => m_game.Dispose();

    [Fact]
    public void ANewPlayerIsLedFromToyToToyWithoutHaste()
    {
        Assert.Equal(0, Profile.progress.level);
        m_game.host.RunSeconds(1);
        foreach (var (other, id) in new[] { ("panda", "apple"), ("apple", "banana"), ("panda", "orange") })
        {
            Assert.Equal([id], m_game.level.board.items!.Where(static item => item.interactable).Select(static item => item.id));
            if (m_game.level.board.items!.Exists(item => item.id == other))
                m_game.Bring(other);
            m_game.Bring(id);
            m_game.host.RunSeconds(2);
        }
        Assert.Equal((Level.State.VICTORY, 600f), (m_game.level.state, m_game.level.duration));
        Assert.True(m_game.level.timeRemaining > 598);
        Assert.Contains("basicGameplay", Profile.tutorials.completed);
        Assert.Null(Scene.Find<Tutorial>(inactive: true));
        Assert.Empty(m_game.host.errors);
    }

    [Fact]
    public void TheStoreOpensWithTheSecondLevel()
    {
        var button = ScreenManager.GetCurrentScreen()!.sceneObject.FindChild("BuyButton")!;
        Assert.False(button.activeSelf);
        m_game.level.CheatWin();
        Assert.True(m_game.RunUntil(Level.State.VICTORY));
        m_game.host.RunSeconds(1);
        m_game.Tap("ContinueButton", 2);
        m_game.Tap("BuyButton");
        Assert.Equal("store", PopupManager.currentPopupName);
    }

    [Fact]
    public void WhoHasSeenTheNextToyNeedNotWaitForTheHand()
    {
        m_game.host.RunSeconds(2);
        foreach (var id in new[] { "apple", "banana", "orange" })
            m_game.Bring(id);
        Assert.Equal(Level.State.VICTORY, m_game.level.state);
    }

    [Fact]
    public void ThePauseButtonLeadsOutOfTheFirstLevelAsEscapeDoes()
    {
        m_game.host.RunSeconds(3);
        var button = ScreenManager.GetCurrentScreen()!.sceneObject.FindChild("PauseButton")!.transform.position;
        foreach (var press in new[] { () => m_game.host.Press(Key.ESCAPE), () => m_game.host.Tap(new(button.X, button.Y)) })
        {
            press();
            m_game.host.RunSeconds(1);
            Assert.Equal(("quitConfirmation", true), (PopupManager.currentPopupName, m_game.level.paused));
            PopupManager.GetCurrentPopup()!.OnClick(Popup.CLOSE_BUTTON);
            m_game.host.RunSeconds(1);
            Assert.Equal(("", false), (PopupManager.currentPopupName, m_game.level.paused));
        }
    }

    [Fact]
    public void WhenALessonIsBrokenOffNothingStaysBlocked()
    {
        m_game.host.RunSeconds(1);
        var card = Scene.Find<GoalItemVisual>()!.transform;
        var place = card.position;
        Scene.Find<Tutorial>()!.sceneObject.Destroy();
        m_game.host.RunSeconds(1);
        Assert.True(m_game.level.timeRemaining < 600);
        Assert.All(m_game.level.board.items!, static item => Assert.True(item.interactable));
        Assert.Equal((true, true, place), (card.sceneObject.GetInParents<GoalsVisual>() != null, card.Get<GoalItemVisual>()!.isActiveAndEnabled, card.position));
        Assert.DoesNotContain("basicGameplay", Profile.tutorials.completed);
        Assert.Empty(m_game.host.errors);
    }
}

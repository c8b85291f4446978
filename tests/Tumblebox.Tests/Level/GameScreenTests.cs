namespace Tumblebox.Tests;

public sealed class GameScreenTests
{
    [Fact]
    public void ANewPlayerGoesFromLevelToLevel()
    {
        using var game = new LevelGame(hasScreen: true);
        foreach (var id in new[] { "apple", "banana", "orange" })
            game.Bring(id);
        Assert.True(game.RunUntil(Level.State.VICTORY));
        game.Tap("NextButton");
        Assert.Equal((1, Level.State.GAME_ON, 60f), (game.level.index, game.level.state, game.level.duration));

        game.Tap("PauseButton");
        var time = game.level.timeRemaining;
        game.host.RunSeconds(2);
        Assert.Equal((time, 0f), (game.level.timeRemaining, Time.scale));
        game.Tap("ContinueButton");
        Assert.True(game.level.timeRemaining < time);

        game.level.CheatTimeUp();
        Assert.True(game.RunUntil(Level.State.DEFEAT_TIME_UP));
        game.Tap("RetryButton");
        Assert.Equal((Level.State.GAME_ON, 2, 1f), (game.level.state, Profile.progress.attempts, Time.scale));
        Assert.Equal("defeat", game.GetReport("levelEnded")["levelResult"]);
        Assert.Empty(game.host.errors);
    }

    [Fact]
    public void ToysJumpForJoyAndTheStarsThatWereWonAreShown()
    {
        using var game = new LevelGame(hasScreen: true);
        var highest = game.level.board.items!.Max(item => item.transform.position.Y);
        game.level.timeRemaining = game.level.duration * 0.3f;
        game.level.CheatWin();
        game.host.RunSeconds(0.5);
        Assert.True(game.level.board.items!.Max(item => item.transform.position.Y) > highest + 1);
        Assert.True(game.RunUntil(Level.State.VICTORY));
        var screen = ScreenManager.GetCurrentScreen()!.transform;
        Assert.Equal([true, true, false], new[] { "StarLeft", "StarCenter", "StarRight" }.Select(name => Utils.FindTransform(screen, name)!.sceneObject.activeInHierarchy));
        Assert.Empty(game.host.errors);
    }

    [Fact]
    public void AnotherWindowInFrontPausesTheLevel()
    {
        using var game = new LevelGame(hasScreen: true);
        HeadlessHost.Focus(false);
        var time = game.level.timeRemaining;
        game.host.RunSeconds(2);
        Assert.Equal((time, 0f), (game.level.timeRemaining, Time.scale));
    }
}

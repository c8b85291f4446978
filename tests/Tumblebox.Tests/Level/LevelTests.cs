namespace Tumblebox.Tests;

public sealed class LevelTests
{
    [Fact]
    public void A_new_player_finds_the_first_level_as_it_was_laid_and_wins_it()
    {
        var game = new LevelGame();
        game.level.Resume(Playfield.GAME_AREA);
        Assert.Equal(["apple", "banana", "orange"], game.level.goals.waves!.Select(wave => wave.items.Single().id));
        Assert.Equal(14, game.level.board.items!.Count);
        game.host.RunSeconds(1);

        game.Drag("orange");
        Assert.Equal(0, game.level.goals.currentWave);
        Assert.False(Profile.progress.matchMade);

        game.Drag("apple");
        Assert.Equal(1, game.level.goals.currentWave);
        game.Drag("banana");
        game.Drag("orange");
        Assert.True(game.host.RunUntil(() => game.level.state == Level.State.VICTORY, 3));

        Assert.Equal(1, Profile.progress.level);
        Assert.True(Profile.progress.savedGame.isAbsent);
        Assert.Equal("victory", game.GetReport("levelEnded")["levelResult"]);
        Assert.Empty(game.host.errors);
    }
}

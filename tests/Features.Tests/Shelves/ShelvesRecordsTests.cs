/*
 * Lets a Tidier play all levels of the shelves game in turn, and checks that each can be finished
 * and that later ones take more moves. Moves are turned into seconds at a fixed pace and compared
 * with the level's time.
 */
namespace Tumblebox.Tests;

public sealed class ShelvesRecordsTests
{
    /// <summary>Seconds for a move: looking, and two taps.</summary>
    const float ORDINARY = 3, SLOW = 4.5f;

    [Fact]
    public void EveryLevelCanBeTidiedByWhatOneSeesAndTheyGetHarder()
    {
        var game = new ShelvesGame(frameTime: 0.1);
        game.Enter();
        var moves = new List<int>();
        for (var i = 0; i < ShelvesManager.instance!.GetNumOfLevels(); i++)
        {
            game.level.Play(default, hasTutorial: false, i);
            game.host.RunFrames(3);
            var player = new Tidier(game);
            player.Play();
            Assert.True(game.level.goals.IsComplete() && game.board.itemsOnShelfs.Count == 0, $"Level {i + 1}: {game.level.goals.remaining} are left after {player.moves} moves.");
            moves.Add(player.moves);
            Assert.True(game.host.RunUntil(() => game.level.state == ShelvesLevel.State.VICTORY, 2));
            Scene.Find<ShelvesLevelCompletePanel>()!.Hide();
        }
        var time = game.level.duration;
        // With 180 s, the longest level would have to take fewer than 54 moves: 180 * 0.9 / 3.
        Assert.True(moves.Max() * ORDINARY < time * 0.9f, $"An ordinary player needs {moves.Max() * ORDINARY} s.");
        // If the count isn't divisible by three, Chunk adds a short fourth part, which the
        // comparison leaves out: 20 levels give 6, 6, 6 and 2.
        var thirds = moves.Chunk(moves.Count / 3).Select(static third => third.Average()).ToList();
        Assert.True(thirds[0] * SLOW < time * 0.7f && thirds[0] < thirds[1] * 0.85f && thirds[1] < thirds[2] * 0.85f, $"The curve is {string.Join(", ", thirds)}.");
        Assert.Empty(game.host.errors);
    }
}

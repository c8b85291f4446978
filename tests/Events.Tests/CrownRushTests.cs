/*
 * Plays whole levels through a LevelGame to check the crown streak: wins raise it to a top of
 * three, a loss clears it, and its prizes turn up on the board. The constructor leaves the profile
 * one level short of the unlock level, and the first win from there already gives a crown. The
 * count lives in two places, the manager's currentLevel and the stored one read through kept, and
 * the tests compare both because they differ while a level is running.
 */
namespace Tumblebox.Tests;

public sealed class CrownRushTests : IDisposable
{
    readonly LevelGame m_game = new();

    static int kept => Profile.progress.crownRushLevel;

    public CrownRushTests() => Profile.progress.level = CrownRushManager.unlockLevel - 1;

    public void Dispose() => m_game.Dispose();

    void Begin()
    {
        m_game.Play(new("JSON/Levels/easy1.json"));
        Assert.True(m_game.RunUntil(Level.State.GAME_ON));
    }

    void Win()
    {
        Begin();
        m_game.level.CheatWin();
        Assert.True(m_game.RunUntil(Level.State.VICTORY));
    }

    int Count(Item.Type type) => m_game.level.board.items!.Count(item => item.type == type);

    [Fact]
    public void WinsPileUpCrownsAndALossTakesThem()
    {
        // The query is lazy: the four wins are played only as Assert.Equal walks through it, and
        // each tuple is read right after its own win.
        var seen = Enumerable.Range(0, 4).Select(_ =>
        {
            Win();
            return (CrownRushManager.currentLevel, kept, CrownRushManager.isLevelUp);
        });
        Assert.Equal([(1, 1, true), (2, 2, true), (3, 3, true), (3, 3, false)], seen);
        Begin();
        CrownRushManager.OnLevelLost();
        Assert.Equal((0, 0), (CrownRushManager.currentLevel, kept));
    }

    [Fact]
    public void TheRunningLevelKeepsItsCrownsButClosingTheGameLosesThem()
    {
        Assert.True(CrownRushManager.HandlePopup());
        Assert.False(CrownRushManager.HandlePopup());
        Win();
        Begin();
        // One win makes two crowns here, against one in the test above, where HandlePopup wasn't
        // called first. Starting the level has emptied the stored count while the manager still
        // holds it, so a restart in mid-level finds none.
        Assert.Equal((2, 0), (CrownRushManager.currentLevel, kept));
        Assert.Equal((0, 0), (Count(Item.Type.LIGHTNING_BOLT), Count(Item.Type.CLOCK)));
        m_game.host.RunSeconds(2.5);
        var prize = CrownRushManager.prizes[2];
        Assert.Equal((prize.lightningBoltAmount, prize.clockAmount), (Count(Item.Type.LIGHTNING_BOLT), Count(Item.Type.CLOCK)));
        // Without this, a prize of nothing would match an empty board and the comparison above
        // would prove little.
        Assert.True(prize.lightningBoltAmount > 0);
        m_game.Restart();
        Assert.Equal(0, CrownRushManager.currentLevel);
        Assert.Empty(m_game.host.errors);
    }

    [Fact]
    public void TheWindowBeforeALevelSaysWhatCrownsAreWorthNow()
    {
        for (var bolts = 2; bolts < 4; bolts++)
        {
            // The configuration counts crowns from one and the scene from zero, so crown1 belongs
            // to Crown0. The second round, with 3 bolts, catches a text that stays as it was first
            // shown.
            Config.SetValue("crownRush.prizes.crown1.lightningBolt", bolts);
            CrownRushManager.RefreshPrizes();
            PopupManager.Show("preGame");
            Assert.Equal($"{bolts}", PopupManager.GetCurrentPopup()!.sceneObject.FindChild("CrownRushProgress/Crown0/LightningAmountText")!.Get<Label>()!.text);
            PopupManager.Close();
        }
    }

    [Fact]
    public void ADamagedProfileStillHasAPrizeForItsCrowns()
    {
        Profile.progress.crownRushLevel = 99;
        // Saved first, so that the restarted game has to cope with 99 crowns where three are the
        // most.
        Profile.Save();
        m_game.Restart();
        Assert.NotNull(CrownRushManager.GetCurrentPrize());
    }
}

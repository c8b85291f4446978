/*
 * Shows where the next mini game waits, jumps there and edits the values that decide it. The game
 * counts levels from 0 and the page from 1, so each getter adds one and each setter takes one
 * away. Changes end in Refresh, which updates the manager and then the two number rows.
 */
namespace Tumblebox;

/// <summary>The other games between the levels.</summary>
public sealed class DebugMiniGamesPopup : DebugPopupBase
{
    /// <summary>
    /// Both rows are set by CreateControls, so Refresh may only be called after it.
    /// </summary>
    DebugValueControl m_lastCompletedLevel = null!;
    DebugValueControl m_constantInnerLevelIndex = null!;

    public override string title => "Mini Games";

    static ProfileMiniGames profile => Profile.miniGames;

    public override void CreateControls(Transform parent)
    {
        DebugButtonControl.Create(parent, "Reset", Reset, true, true);
        DebugSpacerControl.Create(parent);
        // Index 9 is shown as 10. A negative index means that no level is next, and the button
        // below is then barred by its condition.
        DebugLabelControl.Create(parent, "Next Game Active At", static () => (MiniGamesManager.nextLevelIdxHasMiniGame + 1).ToString(), true, false);
        DebugButtonControl.Create(parent, "Jump To Level", JumpToLevel, static () => MiniGamesManager.nextLevelIdxHasMiniGame >= 0, DebugButtonControl.Style.NORMAL, false, true);
        DebugSpacerControl.Create(parent);
        m_lastCompletedLevel = DebugValueControl.Create(parent, "Last Completed Level", static () => profile.lastlevelIdxComplete + 1, value =>
        {
            profile.lastlevelIdxComplete = value - 1;
            Refresh();
        }, null, 0, 999999);
        m_constantInnerLevelIndex = DebugValueControl.Create(parent, "Constant Mini Game Level", static () => MiniGamesManager.constantInnerLevelIndex + 1, value =>
        {
            MiniGamesManager.constantInnerLevelIndex = value - 1;
            Refresh();
        }, null, 0, 999999);
    }

    public void Refresh()
    {
        // Comes first, so that the rows read their values after the manager has worked them out.
        MiniGamesManager.RefreshCurrentMiniGame();
        m_lastCompletedLevel.Refresh();
        m_constantInnerLevelIndex.Refresh();
    }

    void Reset()
    {
        ShowToast("Mini Games was reset");
        profile.Reset();
        Profile.Save();
        Refresh();
    }

    void JumpToLevel()
    {
        // Kept in a variable, so that the toast and the jump speak of the same level.
        var level = MiniGamesManager.nextLevelIdxHasMiniGame;
        ShowToast($"Progress set\nto level {level + 1}");
        DebugLevelJump.To(level);
    }
}

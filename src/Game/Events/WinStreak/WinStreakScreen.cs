using System.Collections;

namespace Tumblebox;

/// <summary>The crown tournament: what the next win counts, and below it who is where.</summary>
public sealed class WinStreakScreen : TournamentScreen
{
    [Part("Slot")] WinStreakSlot[] m_slots = null!;
    [Part("StageOn")] SceneObject[] m_stages = null!;
    [Part] CrownedFrog m_king = null!;
    [Part] GenericTutorialOverlay m_winStreakTutorialOverlay = null!;
    [Part] RewardOverlay m_rewardOverlayWinStreakTrophy = null!;

    protected override Tournament tournament => WinStreakManager.tournament;
    protected override GenericTutorialOverlay lesson => m_winStreakTutorialOverlay;
    protected override RewardOverlay trophyOverlay => m_rewardOverlayWinStreakTrophy;
    protected override string trophySource => "win_streak";
    protected override string finishedTextID => "winStreakFinished";

    protected override IEnumerator Arrive()
    {
        RefreshProgressBar();
        return base.Arrive();
    }

    /// <summary>A fourth crown doesn't outlive the tournament.</summary>
    protected override void Leave(bool toPlay)
    {
        CrownRushManager.RefreshCrownLevel();
        base.Leave(toPlay);
    }

    void RefreshProgressBar()
    {
        var isOver = WinStreakManager.status == TournamentManager.Status.OVER;
        var crowns = CrownRushManager.currentLevel;
        m_king.Show(crowns);
        for (var i = 0; i < m_slots.Length; i++)
            m_slots[i].Show(WinStreakManager.GetCurrentMultiplier(i), !isOver && i == crowns, isOver || i < crowns);
        for (var i = 0; i < m_stages.Length; i++)
            m_stages[i].SetActive(!isOver && i + 1 == crowns);
    }
}

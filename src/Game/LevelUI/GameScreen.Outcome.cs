namespace Tumblebox;

public partial class GameScreen
{
    int m_levelIndexBeforePause;

    protected override Dictionary<string, object?> stakes => new()
    {
        ["levelBadge"] = m_level.badge,
        ["pearlsCollected"] = m_level.pearlsCollected,
        ["coinsCollected"] = m_level.stats.coinsCollected,
        ["customConfirmQuitPopup"] = "",
    };

    protected override void Pause()
    {
        // Between the last toy and the victory there is nothing left to stop, or to lose.
        if (m_level.state != Level.State.GAME_ON)
            return;
        m_level.Save();
        m_level.paused = true;
        m_levelIndexBeforePause = Profile.progress.level;
        CrossPromotionManager.LoadRandomBanner();
        PopupManager.Show("pause", OnPausePopupClosed, stakes);
    }

    void OnPausePopupClosed(bool canceled, Dictionary<string, object?>? param)
    {
        // The settings, where testers type their code, are open from the pause, too.
        CatchCheats();
        m_level.paused = false;
        // Something that was opened from the pause has moved the player to another level.
        if (Profile.progress.level != m_levelIndexBeforePause)
        {
            PlayLevel();
            return;
        }
        if (canceled || !GetParam(param, "quit", false))
            return;
        m_level.paused = true;
        if (isHoliday || Profile.isLent)
        {
            LevelReport.Loss(m_level, "aborted", 0);
            GiveUp();
        }
        else
        {
            var crownLevel = TellOfLoss();
            if (m_tutorial != null)
            {
                DestroyTutorial();
                m_level.timerTicking = true;
            }
            LevelReport.Loss(m_level, "aborted", crownLevel);
            ShowLevelFailed();
        }
        SoundEffectManager.Play("defeat");
    }

    void OnDefeatTimeUp(Level level)
    {
        Dictionary<string, object?> param = isHoliday ? [] : stakes;
        (param["timeupShowCounter"], param["toysLeft"]) = (level.timeUpShowCount, level.goals.lastFew);
        PopupManager.Show(isHoliday ? "holidayChallengeTimeUp" : "timeUp", OnTimeUpPopupClosed, param);
        level.timeUpShowCount++;
    }

    void OnTimeUpPopupClosed(bool canceled, Dictionary<string, object?>? param)
    {
        if (!canceled)
        {
            var reviveType = GetParam(param, "revive_type", "");
            m_level.board.DropGifts(Item.Type.LIGHTNING_BOLT, GetParam(param, "lightning_amount", 0));
            LevelReport.PowerUpUsed(m_level, "outOfTime" + reviveType);
            m_level.Revive(GetParam(param, "time", 0));
            LevelReport.OutOfTime(m_level, reviveType);
            return;
        }
        if (isHoliday)
        {
            LevelReport.Loss(m_level, "defeat", 0);
            GiveUp();
        }
        else
        {
            LevelReport.Loss(m_level, "defeat", TellOfLoss());
            SoundEffectManager.Play("defeat");
            ShowLevelFailed();
        }
        LevelReport.OutOfTime(m_level, "decline");
    }

    /// <summary>To those who count wins in a row.</summary>
    /// <returns>The crown that the loss costs.</returns>
    static int TellOfLoss()
    {
        var crownLevel = CrownRushManager.currentLevel;
        if (Profile.isLent)
            return crownLevel;
        CrownRushManager.OnLevelLost();
        NoLossRaceManager.OnLevelLost();
        FirstTryChallengeManager.OnLevelLost();
        return crownLevel;
    }

    void ShowLevelFailed()
    {
        m_isLost = true;
        m_level.Lose();
        PopupManager.Show("levelFailed", OnLevelFailedPopupClosed, "levelBadge", m_level.badge);
    }

    void OnLevelFailedPopupClosed(bool canceled, Dictionary<string, object?>? param)
    {
        if (canceled)
            GiveUp();
        else
            m_level.Play(gameArea, null, m_applyEase);
    }

    void GiveUp()
    {
        m_levelAborted = m_isLost = true;
        SetState(State.FADING_OUT);
    }
}

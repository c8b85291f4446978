namespace Tumblebox;

/// <summary>Testers press the level's number, its clock or its goals for a while.</summary>
public partial class GameScreen
{
    bool m_showDebug;

    /// <summary>Tells testers about the level, where its number stands.</summary>
    public bool showDebug
    {
        get => m_showDebug;
        set
        {
            m_showDebug = value;
            RefreshLevelText();
        }
    }

    void InitCheats()
    {
        AddCheat(m_levelPress, ChooseLevel);
        AddCheat(m_timePress, m_level.CheatTimeUp);
        AddCheat(m_goalsPress, m_level.CheatWin);
    }

    /// <summary>For everybody else these places let fingers through to the toys below.</summary>
    void CatchCheats()
    {
        foreach (var press in new[] { m_levelPress, m_timePress, m_goalsPress })
            press.Get<Graphic>()!.catchesTouches = DebugMainPopup.unlocked;
    }

    void ChooseLevel()
    {
        m_level.paused = true;
        PopupManager.Show("levelEditorSelectLevel", OnLevelChosen, "mode", m_level.mode);
        if (!PopupManager.showing)
            m_level.paused = false;
    }

    /// <summary>Whoever tries a level that he is making goes straight back to it.</summary>
    /// <param name="result">How the try went.</param>
    void ReturnToEditor(string result = "")
    {
        m_level.End();
        m_level.sceneObject.SetActive(false);
        HolidayChallengeManager.isInChallengeLevel = false;
        LevelEditorScreen.Open(result);
    }

    void OnLevelChosen(bool canceled, Dictionary<string, object?>? param)
    {
        var level = canceled ? null
            : GetParam(param, "mode", Level.Mode.STANDARD) == Level.Mode.HOLIDAY_CHALLENGE ? GetHolidayLevel(param) : GetStandardLevel(param);
        if (level == null)
        {
            m_level.paused = false;
            return;
        }
        m_level.Play(gameArea, level, applyEase: true);
    }

    LevelProperties? GetHolidayLevel(Dictionary<string, object?>? param)
    {
        var challenge = GetParam(param, "challengeID", "");
        if (!HolidayChallengeManager.challengesTimeSchedule.ContainsKey(challenge))
            return null;
        // The running level would hold its own holiday open.
        m_level.Lose();
        HolidayChallengeManager.isInChallengeLevel = false;
        HolidayChallengeManager.CheatSetChallenge(challenge);
        var index = GetParam(param, "level", 0);
        (Profile.holidayChallenge.selectedChallengeDifficulty, Profile.holidayChallenge.currentStepNum) =
            HolidayChallengeManager.GetDifficultyAndStepCalculatedByChallengeLevel(index);
        var level = HolidayChallengeManager.GetLevelProperties(index);
        HolidayChallengeManager.isInChallengeLevel = level != null || m_level.mode == Level.Mode.HOLIDAY_CHALLENGE;
        return level;
    }

    static LevelProperties? GetStandardLevel(Dictionary<string, object?>? param)
    {
        var (index, difficulty) = (GetParam(param, "level", 1), GetParam(param, "difficulty", Level.Difficulty.NORMAL));
        var level = LevelManager.GetProperties(index, difficulty, false);
        if (level == null)
            return null;
        HolidayChallengeManager.isInChallengeLevel = false;
        DebugLevelJump.To(index);
        Profile.progress.difficulty = difficulty;
        return level;
    }

    void RefreshLevelText()
    {
        if (m_level == null || m_level.board == null || m_level.board.items == null)
            return;
        if (m_showDebug)
            m_levelText.text = Describe(m_level);
        else if (isHoliday)
            TextLocalization.Show(m_levelText, "gameScreenChallengeLevelFormat", Profile.holidayChallenge.currentStepNum);
        else
            TextLocalization.Show(m_levelText, "gameScreenLevelFormat", m_level.index + 1);
    }

    static string Describe(Level level)
    {
        var difficulty = level.superEaseFactor < 1 ? "super easy" : $"{Profile.progress.difficulty}".ToLowerInvariant();
        var original = level.index == level.originalIndex ? "" : $" ({level.originalIndex + 1})";
        var (count, remaining) = (level.board.count, level.goals.remaining);
        return $"LEVEL {level.index + 1} {difficulty}{original}\n{count} items ({remaining}/{count - remaining})\nEase {level.ease}";
    }
}

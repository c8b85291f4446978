namespace Tumblebox;

/// <summary>Before a level of the holiday: how hard it shall be, what it gives, and what to take along. It costs no life.</summary>
public sealed class HolidayChallengePreGamePopup : Popup
{
    [Part] SceneObject m_frame = null!;
    [Part] SceneObject m_startButton = null!;
    [Part] SceneObject m_disabledStartButton = null!;
    [Part] SceneObject m_infoText = null!;
    [Part] SceneObject m_hintContainer = null!;
    [Part] SceneObject m_tutorialContainer = null!;
    [Part] SceneObject m_difficultyNotChosen = null!;
    [Part("DifficultySelectionButton")] Button[] m_selectionButtons = null!;
    [Part("Difficulty")] HolidayPrizes[] m_prizes = null!;
    [Part] Toast m_toastUnlimitedBoosters = null!;
    PreGameBoosts m_boosts = null!;

    /// <summary>1 to 3; 0 before one is chosen.</summary>
    int m_difficultyOption;

    /// <summary>It stays while the screen fades: a second tap must not start a second level.</summary>
    bool m_isOpen;

    protected override void OnInit() => m_boosts = new(this, m_toastUnlimitedBoosters);

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        m_frame.SetActive(true);
        // It also shows when a popup above it has closed: what was chosen stays chosen.
        if (m_isOpen)
        {
            m_boosts.Refresh();
            return;
        }
        m_isOpen = true;
        m_boosts.OnShow();
        foreach (var (index, prizes) in m_prizes.Index())
            prizes.Show(HolidayChallengeManager.GetRewardsChallengeLevel(HolidayChallengeManager.currentStep, index + 1));
        Choose(0);
        m_tutorialContainer.SetActive(Profile.holidayChallenge.currentStepNum == 1);
    }

    protected override void OnUpdate()
    {
        if (m_frame.activeSelf)
            CloseOnEscape();
    }

    protected override void OnButtonClicked(string name)
    {
        if (!m_isOpen)
            return;
        switch (name)
        {
            case "DifficultySelectionButton01" or "DifficultySelectionButton02" or "DifficultySelectionButton03":
                Choose(name[^1] - '0');
                break;
            case "StartButton" when m_difficultyOption > 0:
                Start(m_difficultyOption);
                break;
            case "SkipButton" or CLOSE_BUTTON:
                PopupManager.Show("holidayChallengeSkip", OnSkipPopupClosed, "difficultyOption", m_difficultyOption);
                break;
        }
    }

    void Choose(int difficulty)
    {
        m_difficultyOption = difficulty;
        for (var i = 0; i < m_selectionButtons.Length; i++)
        {
            m_selectionButtons[i].sceneObject.FindChild("Selected")!.SetActive(i + 1 == difficulty);
            m_prizes[i].sceneObject.SetActive(i + 1 == difficulty);
        }
        m_tutorialContainer.SetActive(false);
        m_difficultyNotChosen.SetActive(difficulty == 0);
        m_startButton.SetActive(difficulty > 0);
        m_disabledStartButton.SetActive(difficulty == 0);
        m_hintContainer.SetActive(difficulty > 1);
        m_infoText.SetActive(difficulty <= 1);
    }

    void Start(int difficulty)
    {
        m_isOpen = false;
        WeeklyChallengeManager.Reset();
        LevelAds.ShowInterstitial("levelStart", "ads.interstitials.showBeforeLevel", m_frame, () =>
        {
            Profile.holidayChallenge.selectedChallengeDifficulty = difficulty;
            Answer(false);
        });
    }

    void OnSkipPopupClosed(bool canceled, Dictionary<string, object?>? param)
    {
        if (canceled)
            return;
        m_isOpen = false;
        Close(true);
    }
}

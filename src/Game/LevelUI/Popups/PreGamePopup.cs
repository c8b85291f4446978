namespace Tumblebox;

/// <summary>Before a level: what to take along, how the running contests stand, and the life that it costs.</summary>
public sealed class PreGamePopup : Popup
{
    [Part] SceneObject m_frame = null!;
    [Part] RectTransform m_window = null!;
    [Part] LevelRibbon m_ribbon = null!;
    [Part] Label m_heading = null!;
    [Part] SceneObject m_guests = null!;
    [Part] SceneObject m_guestsHard = null!;
    [Part] Toast m_toastUnlimitedBoosters = null!;
    [Part] Transform m_tutorialContainer = null!;
    [Part("NoLossRaceStartGameInfo")] NoLossRaceStartGameInfo m_noLossRaceExtension = null!;
    [Part("FirstTryChallengeStartGameInfo")] FirstTryChallengeStartGameInfo m_firstTryChallengeExtension = null!;
    [Part] CrownRushProgressElement m_crownRushProgress = null!;
    [Part] CrownRushProgressWinStreakElement m_crownRushProgressWinStreak = null!;
    [Part] GenericTutorialOverlay m_winStreakTutorialOverlay = null!;
    [Part] PearlChallangePreGameElement m_pearlInfo = null!;
    [Part] CoinChallengePreGameElement m_coinInfo = null!;
    [Part] TeamChestPreGameElement m_teamChestInfo = null!;
    [Part] WeeklyChallengePreGameElement m_weeklyInfo = null!;
    PreGameBoosts m_boosts = null!;
    Tutorial? m_tutorial;

    /// <summary>How the contests stood when they were shown.</summary>
    (FirstTryChallengeManager.Status firstTry, NoLossRaceManager.Status race, bool hasFourthCrown) m_contests;

    /// <summary>Until it is left or the level begins. It stays while the screen fades: a second tap must not take a second life.</summary>
    bool m_isOpen;

    /// <summary>With and without a contest.</summary>
    public float tallHeight { get; set; }
    public float lowHeight { get; set; }

    /// <summary>What the crowns take in addition.</summary>
    public float crownsHeight { get; set; }

    bool isExplaining => m_winStreakTutorialOverlay.sceneObject.activeSelf;

    static (FirstTryChallengeManager.Status firstTry, NoLossRaceManager.Status race, bool hasFourthCrown) contests =>
        (FirstTryChallengeManager.status, NoLossRaceManager.status, WinStreakManager.IsWinStreakKnownAsActive());

    /// <summary>Of a running event's bar. One that is empty can be seen to be a bar, and a full one waits for its prize.</summary>
    public static float GetFill(int collected, int goal) => Maths.Lerp(0.063f, 0.93f, Maths.Clamp01(collected / (float)Math.Max(goal, 1)));

    protected override void OnInit()
    {
        m_boosts = new(this, m_toastUnlimitedBoosters);
        m_noLossRaceExtension.Init();
        m_firstTryChallengeExtension.Init();
        m_winStreakTutorialOverlay.Init();
    }

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        m_frame.SetActive(true);
        var level = Profile.progress.level;
        // What was chosen stays chosen, and what was taught isn't taught again.
        if (isUncovered)
        {
            m_boosts.Refresh();
        }
        else
        {
            m_boosts.OnShow();
            Teach(level);
        }
        m_isOpen = true;
        TextLocalization.Show(m_heading, m_boosts.isAnyUnlocked ? "preGamePopupBoosts" : "preGamePopupBoostsLocked");
        var badge = LevelManager.GetMetaProperties(level, false)?.badge ?? Level.Badge.NONE;
        m_ribbon.Show(badge, level + 1);
        m_guests.SetActive(badge == Level.Badge.NONE);
        m_guestsHard.SetActive(badge != Level.Badge.NONE);
        Tutorial.OnEnded += OnTutorialEnded;
        m_pearlInfo.Refresh();
        m_coinInfo.Refresh();
        m_teamChestInfo.Refresh();
        m_weeklyInfo.Refresh();
        ShowContests();
    }

    protected override void OnHide()
    {
        Tutorial.OnEnded -= OnTutorialEnded;
        DestroyTutorial();
    }

    protected override void OnUpdate()
    {
        // They begin and end while the player chooses. What the connection takes away will be back.
        var isKnown = FirstTryChallengeManager.status != FirstTryChallengeManager.Status.OFFLINE && NoLossRaceManager.status != NoLossRaceManager.Status.OFFLINE;
        if (isKnown && m_contests != contests)
            ShowContests();
        if (m_frame.activeSelf && !isExplaining && m_tutorial == null)
            CloseOnEscape();
    }

    protected override void OnButtonClicked(string name)
    {
        if (isExplaining || !m_isOpen)
            return;
        switch (name)
        {
            case "PlayButton" when LivesManager.TryToTakeOneLife():
                m_isOpen = false;
                WeeklyChallengeManager.Reset();
                LevelAds.ShowInterstitial("levelStart", "ads.interstitials.showBeforeLevel", m_frame, () => Answer(false));
                break;
            case "PlayButton":
                PopupManager.Show("getMoreLives", OnGetMoreLivesClosed, "from_level", false);
                break;
            case "ChallengeButton":
                m_winStreakTutorialOverlay.Animate(null);
                break;
            case CLOSE_BUTTON:
                Leave();
                break;
        }
    }

    void OnGetMoreLivesClosed(bool canceled, Dictionary<string, object?>? param)
    {
        if (canceled)
            Leave();
    }

    void Leave()
    {
        m_isOpen = false;
        Close(true);
    }

    void ShowContests()
    {
        m_contests = contests;
        m_firstTryChallengeExtension.OnShow();
        m_noLossRaceExtension.OnShow(canBeShown: !m_firstTryChallengeExtension.sceneObject.activeSelf);
        var hasContest = m_firstTryChallengeExtension.sceneObject.activeSelf || m_noLossRaceExtension.sceneObject.activeSelf;
        var hasCrowns = m_crownRushProgress.Refresh() | m_crownRushProgressWinStreak.Refresh();
        m_window.size = m_window.size with { Y = (hasContest ? tallHeight : lowHeight) + (hasCrowns ? crownsHeight : 0) };
    }

    void Teach(int level)
    {
        DestroyTutorial();
        if (!TutorialManager.HasMetagameTutorial(level))
            return;
        m_tutorial = TutorialManager.LoadMetagameTutorial(level, m_tutorialContainer);
        // There would be nothing to choose.
        if (m_tutorial is TutorialPreGameBoost lesson && Profile.player[lesson.type].count < 1)
            DestroyTutorial();
    }

    void DestroyTutorial()
    {
        if (m_tutorial != null)
            m_tutorial.sceneObject.Destroy();
        m_tutorial = null;
    }

    void OnTutorialEnded(Tutorial tutorial) => DestroyTutorial();
}

namespace Tumblebox;

/// <summary>The first-try challenge before a level: the way into it, or how far the player has come in the present stage. It decides itself whether it is there.</summary>
public sealed class FirstTryChallengeStartGameInfo : Component
{
    const string START_BUTTON_NAME = "StartButton";

    /// <summary>Between the first island and the stage's end.</summary>
    const float WAY = 620;
    const float UP_AND_DOWN = 22;
    const float LARGEST = 1.1f;

    [Part("StartRaceContainer")] SceneObject m_pendingContainer = null!;
    [Part("CurrentRaceContainer")] SceneObject m_activeContainer = null!;
    [Part(START_BUTTON_NAME)] Button m_startButton = null!;
    [Part] SceneObject m_startButtonDisabled = null!;
    [Part("Island")] RectTransform[] m_islands = null!;
    [Part("IslandFinish")] SceneObject m_finalIslandAsFinish = null!;
    [Part("IslandCheckpointRight")] SceneObject m_finalIslandAsCheckPoint = null!;
    [Part] Transform m_playersContainer = null!;
    [Part] Label m_timerText = null!;
    [Part] Label m_joinText = null!;

    static FirstTryChallengeManager.Status status => FirstTryChallengeManager.status;

    public void Init()
    {
        m_startButton.AddListener(OnStartButtonClicked);
        TimeLeft.Show(m_timerText, static () => status == FirstTryChallengeManager.Status.OFFLINE ? null : FirstTryChallengeManager.timeLeftByStatus);
    }

    public void OnShow()
    {
        var (isPending, isCoolingDown) = (status == FirstTryChallengeManager.Status.PENDING, status == FirstTryChallengeManager.Status.COOLDOWN);
        sceneObject.SetActive(isPending || isCoolingDown || status == FirstTryChallengeManager.Status.ACTIVE);
        m_activeContainer.SetActive(!isPending && !isCoolingDown);
        m_pendingContainer.SetActive(isPending || isCoolingDown);
        m_startButton.sceneObject.SetActive(isPending);
        m_startButtonDisabled.SetActive(!isPending);
        m_joinText.text = StringManager.GetString("firstTryChallengePreGamePopupJoin") ?? "";
        TimeLeft.Show(m_joinText, static () => status == FirstTryChallengeManager.Status.COOLDOWN ? FirstTryChallengeManager.cooldownTimeLeft : null,
            TimeUtils.Form.SHORT, "firstTryChallengePreGamePopupCooldown");
        if (status == FirstTryChallengeManager.Status.ACTIVE)
            UpdateIslands();
    }

    /// <summary>Whoever has just won a stage sees the next one.</summary>
    void UpdateIslands()
    {
        var (targets, wins, tier) = (FirstTryChallengeManager.tiersTargets, Profile.firstTryChallenge.consecutiveWins, FirstTryChallengeManager.currentTierIdx);
        if (wins == targets[tier] && tier < targets.Length - 1)
            tier++;
        var before = tier == 0 ? 0 : targets[tier - 1];
        var (levels, won) = (targets[tier] - before, wins - before);
        m_finalIslandAsFinish.SetActive(tier == targets.Length - 1);
        m_finalIslandAsCheckPoint.SetActive(tier < targets.Length - 1);
        for (var i = 0; i < m_islands.Length; i++)
        {
            var island = m_islands[i];
            island.sceneObject.SetActive(i < levels);
            // The last one lies low: above it hangs the time, and the player would stand behind that.
            island.anchoredPosition = new(WAY * ((float)i / levels - 0.5f), (levels - i) % 2 == 0 ? UP_AND_DOWN : -UP_AND_DOWN);
            island.localScale = new(Math.Min(LARGEST, m_islands.Length / (float)levels * 0.8f));
            island.sceneObject.FindChild("Tier01")!.SetActive(i >= won);
            island.sceneObject.FindChild("Tier02")!.SetActive(i < won);
        }
        m_playersContainer.DestroyChildren();
        // The first win leads onto the way.
        if (wins > 0)
            FirstTryChallengePlayerCard.Create(m_playersContainer, FirstTryChallengeManager.GeneratePlayerData());
        m_playersContainer.localPosition = m_islands[Math.Clamp(won, 0, m_islands.Length - 1)].localPosition;
    }

    void OnStartButtonClicked()
    {
        AnalyticsManager.ReportEvent("uiInteraction", "UIType", "button", "UIName", START_BUTTON_NAME, "UILocation", name);
        if (ServerManager.IsNullEmptyOrNullText(Profile.server.nickname))
            PopupManager.Show("nickname", OnNicknamePopupClosed);
        else
            FirstTryChallengeManager.TryStartAndShow(fromPreGame: true);
    }

    static void OnNicknamePopupClosed(bool canceled, Dictionary<string, object?>? param)
    {
        if (!canceled && !ServerManager.IsNullEmptyOrNullText(Profile.server.nickname))
            PopupManager.Show("firstTryChallengeStart");
    }
}

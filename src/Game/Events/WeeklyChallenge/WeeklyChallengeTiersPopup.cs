namespace Tumblebox;

/// <summary>All prizes of the week hang on a giraffe, and a bear climbs from one to the next.</summary>
public sealed class WeeklyChallengeTiersPopup : Popup
{
    /// <summary>So many tiers above the present one are in sight.</summary>
    const int AHEAD = 2;

    /// <summary>Below the upper edge of the list.</summary>
    const float TARGET_PLACE = 368;

    /// <summary>Where the list begins when there is no bar above it: behind the title.</summary>
    const float TOP_WITHOUT_BAR = 100;

    [Part] WeeklyChallengeTitle m_title = null!;
    [Part] WeeklyChallengeProgress m_progress = null!;
    [Part] Transform m_challengeBigImage = null!;
    [Part] RectTransform m_elementContainer = null!;
    [Part] RectTransform m_scrollView = null!;
    [Part] SceneObject m_connectingOverlay = null!;

    /// <summary>What the giraffe's head and legs take above and below the tiers.</summary>
    public float headHeight { get; set; }
    public float legsHeight { get; set; }

    protected override void OnInit() => m_progress.Init();

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        UpdateConnectingOverlay();
        if (m_challengeBigImage.childCount > 0 || WeeklyChallengeManager.GetCurrentChallengeProperties() is not { } challenge)
            return;
        m_progress.Refresh();
        MakeRoom();
        ResourcesManager.Load<Template>(challenge.uiPrefab)!.Create(m_challengeBigImage);
        m_title.Show(challenge);
        var (tiers, current) = (WeeklyChallengeManager.tiers, Profile.weeklyChallenge.currentTier);
        m_elementContainer.size = m_elementContainer.size with { Y = headHeight + tiers.Count * WeeklyChallengeTierElement.HEIGHT + legsHeight };
        var rows = new WeeklyChallengeTierElement[tiers.Count];
        for (var i = tiers.Count - 1; i >= 0; i--)
        {
            rows[i] = WeeklyChallengeTierElement.Create(m_elementContainer);
            rows[i].rectTransform.anchoredPosition = new(0, -headHeight - (tiers.Count - i - 0.5f) * WeeklyChallengeTierElement.HEIGHT);
            rows[i].Init(tiers[i], i, current, tiers.Count);
        }
        // The bear holds on to the tiers around him.
        if (current < tiers.Count)
            rows[current].transform.SetAsLastSibling();
        SnapTo(rows[Math.Min(current + AHEAD, tiers.Count - 1)]);
    }

    protected override void OnUpdate()
    {
        if (CloseOnEscape())
            return;
        UpdateConnectingOverlay();
        MakeRoom();
    }

    protected override void OnButtonClicked(string name)
    {
        // When its week has ended meanwhile, home introduces the next one.
        if (name == "InfoButton" && WeeklyChallengeManager.GetCurrentChallengeProperties() != null)
            PopupManager.Show("weeklyChallenge");
        else if (name is "InfoButton" or CLOSE_BUTTON)
            Close(false);
    }

    /// <summary>The bar goes when the week is over, and the list would end in mid-air.</summary>
    void MakeRoom()
    {
        if (!m_progress.sceneObject.activeSelf)
            m_scrollView.offsetMax = m_scrollView.offsetMax with { Y = -TOP_WITHOUT_BAR };
    }

    void UpdateConnectingOverlay()
    {
        m_connectingOverlay.SetActive(!OnlineTimeManager.isReachable);
        m_scrollView.sceneObject.SetActive(OnlineTimeManager.isReachable);
    }

    void SnapTo(WeeklyChallengeTierElement row)
    {
        var foot = m_elementContainer.rect.height - m_scrollView.rect.height;
        var place = Math.Clamp(-row.rectTransform.anchoredPosition.Y - TARGET_PLACE, 0, foot);
        m_elementContainer.anchoredPosition = m_elementContainer.anchoredPosition with { Y = place };
    }
}

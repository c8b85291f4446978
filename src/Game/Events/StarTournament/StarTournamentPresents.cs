namespace Tumblebox;

/// <summary>The way to the tournament's chests: the player's star slides along the bar, and a chest that has been opened gets its tick.</summary>
public sealed class StarTournamentPresents : Component
{
    const float BAR_FILLS_DURATION = 1.5f;

    [Part] Plate m_progressFill = null!;
    [Part] RectTransform m_ownStar = null!;
    [Part] Label m_ownStarText = null!;
    [Part("Present")] Button[] m_presents = null!;
    [Part("Reached")] SceneObject[] m_reached = null!;
    [Part("Target")] SceneObject[] m_targets = null!;
    RewardTooltip[] m_toasts = null!;
    Reward[][] m_rewards = null!;
    float m_start;
    float m_end;
    float m_timer;

    /// <summary>The player's star is on its way.</summary>
    public bool isAnimating => m_timer < BAR_FILLS_DURATION;

    /// <param name="start">From there the player's star slides to where it is now.</param>
    public void Show(int start)
    {
        (m_start, m_end, m_timer) = (start, Profile.starTournament.starsCollected, 0);
        if (m_start == m_end)
            m_timer = BAR_FILLS_DURATION;
        Slide();
        Refresh();
    }

    /// <summary>Which chests are still to be had.</summary>
    public void Refresh()
    {
        var seen = Profile.starTournament.lastStarsCollected;
        for (var i = 0; i < m_presents.Length; i++)
        {
            var target = StarTournament.CHESTS_TARGET[i];
            m_presents[i].sceneObject.SetActive(target >= seen);
            m_reached[i].SetActive(target <= seen);
            m_targets[i].SetActive(target > seen);
        }
    }

    /// <summary>The chest that was tapped says what it holds.</summary>
    public void OnButtonClicked(string name)
    {
        for (var i = 0; i < m_presents.Length; i++)
        {
            if (m_presents[i].name == name)
                m_toasts[i].Show(m_rewards[i]);
            else
                m_toasts[i].Hide();
        }
    }

    protected override void Wake()
    {
        m_toasts = [.. m_presents.Select(static present => present.GetInChildren<RewardTooltip>(inactive: true)!)];
        m_rewards = [.. Enumerable.Range(1, m_presents.Length).Select(static chest => StarTournamentManager.GetChestRewards($"{chest}"))];
    }

    protected override void Update()
    {
        if (!isAnimating)
            return;
        m_timer += Time.unscaledDelta;
        Slide();
    }

    void Slide()
    {
        var stars = Easing.Apply(m_start, m_end, m_timer, BAR_FILLS_DURATION, Easing.Type.LINEAR);
        var share = Maths.Clamp01(stars / StarTournament.CHESTS_TARGET[^1]);
        m_progressFill.fillAmount = share;
        m_ownStar.anchorMin = m_ownStar.anchorMax = new(share, 0.5f);
        m_ownStarText.text = ((int)stars).ToString();
    }
}

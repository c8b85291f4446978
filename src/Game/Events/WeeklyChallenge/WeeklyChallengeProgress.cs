namespace Tumblebox;

/// <summary>How full the week's present tier is, what it pays, and how long the week lasts.</summary>
public class WeeklyChallengeProgress : Component
{
    [Part] Picture m_itemIcon = null!;
    [Part] Plate m_progressFill = null!;
    [Part] Label m_timerText = null!;
    [Part] RewardElement m_rewardElement = null!;
    [Part] Label m_itemsAmountText = null!;

    /// <summary>How many toys the bar shows. What is more than fits waits for the next tier.</summary>
    public float amount
    {
        set
        {
            var goal = WeeklyChallengeManager.GetCurrentTierProperties().goalSize;
            var shown = Math.Min(value, goal);
            m_progressFill.fillAmount = shown / goal;
            m_itemsAmountText.text = $"{(int)shown}/{goal}";
        }
    }

    /// <summary>Of the week nothing is left to be shown.</summary>
    protected virtual bool isOver => !WeeklyChallengeManager.IsChallengeActive();
    protected RewardElement rewardElement => m_rewardElement;
    protected Picture itemIcon => m_itemIcon;

    public void Init() => TimeLeft.Show(m_timerText, static () => OnlineTimeManager.ready ? Profile.weeklyChallenge.endDate - OnlineTimeManager.utcNow : null);

    /// <summary>Shows itself while a week runs.</summary>
    public virtual void Refresh()
    {
        sceneObject.SetActive(WeeklyChallengeManager.IsChallengeActive());
        if (!sceneObject.activeSelf)
            return;
        UpdateProgressAmount();
        ShowReward();
        EventIcons.Show(m_itemIcon, EventIcons.weeklyItem);
    }

    protected override void Update()
    {
        // Without the server's clock nobody knows. What is known again in a moment stays.
        m_timerText.sceneObject.SetActive(OnlineTimeManager.ready || OnlineTimeManager.isAsking);
        if (isOver)
            sceneObject.SetActive(false);
    }

    protected virtual void UpdateProgressAmount() => amount = Profile.weeklyChallenge.tierItemsCollected;

    protected void ShowReward()
    {
        if (RewardManager.GetRewards(WeeklyChallengeManager.GetCurrentTierProperties().reward) is [var reward, ..])
            m_rewardElement.Init(reward, hideCaption: false, hideSymbols: false);
    }
}

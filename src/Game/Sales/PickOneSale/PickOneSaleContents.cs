namespace Tumblebox;

/// <summary>What is in a bundle: coins, an hour or so of a boost, of double toys and of lives.</summary>
public sealed class PickOneSaleContents : Component
{
    [Part] Label m_coinRewardText = null!;
    [Part] RewardElement m_boostersReward = null!;
    [Part] RewardElement m_doubleWeeklyReward = null!;
    [Part("Lives/RewardAmountText")] Label? m_livesText;

    public void Show(Reward[] rewards)
    {
        m_coinRewardText.text = $"{Find(rewards, Reward.Type.COIN)?.amount ?? 0}";
        Show(m_boostersReward, Find(rewards, Reward.Type.UNLIMITED_EXTRA_TIME, Reward.Type.UNLIMITED_CHARGED_FAN, Reward.Type.UNLIMITED_SUPER_LIGHTNING));
        // Nobody is promised twice as many toys of a week that has none, or none any more.
        Show(m_doubleWeeklyReward, WeeklyChallengeManager.IsChallengeActive() ? Find(rewards, Reward.Type.DOUBLE_WEEKLY) : null);
        if (m_livesText != null)
            m_livesText.text = $"{(Find(rewards, Reward.Type.UNLIMITED_LIFE)?.amount ?? 0) / 60}{StringManager.GetString("timeAbbreviatedHours")}";
    }

    static void Show(RewardElement element, Reward? reward)
    {
        element.sceneObject.SetActive(reward != null);
        if (reward != null)
            element.Init(reward, hideCaption: true, hideSymbols: true);
    }

    static Reward? Find(Reward[] rewards, params Reward.Type[] types) => Array.Find(rewards, reward => types.Contains(reward.type));
}

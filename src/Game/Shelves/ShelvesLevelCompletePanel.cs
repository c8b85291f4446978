namespace Tumblebox;

/// <summary>All shelves are tidy: what was won, and the toys that dance for joy.</summary>
public sealed class ShelvesLevelCompletePanel() : VictoryPanel("shelvesPreLevelComplete", "shelvesLevelComplete")
{
    [Part("RewardText")] Label m_subTitle = null!;
    [Part("Dancer")] Picture[] m_dancers = null!;

    /// <param name="rewardID">The table that the prize comes from.</param>
    /// <param name="toys">Those who were put in order.</param>
    public void Show(string rewardID, Sprite?[] toys)
    {
        MiniGamePrize.Show(m_subTitle, "miniGameLevelCompleteSubTitle", RewardManager.GetRewards(rewardID));
        for (var i = 0; i < m_dancers.Length; i++)
            m_dancers[i].sprite = toys.Length == 0 ? null : toys[i % toys.Length];
        SetState(State.PRE_AD);
    }
}

namespace Tumblebox;

/// <summary>One of the team's chests on the way: shut, shining when it can be opened, and gone afterwards.</summary>
public sealed class TeamChestElement : Component
{
    [Part] Animator m_chest = null!;
    [Part] SceneObject m_glow = null!;
    [Part] RewardTooltip m_toast = null!;

    /// <param name="number">Counted from 1.</param>
    public void Refresh(int number)
    {
        var isReady = TeamChestManager.GetTeamChestLevel() >= number;
        sceneObject.SetActive(TeamChestManager.contest.rewardsCollected < number);
        m_chest.Play(isReady ? "Ready" : "Rest");
        m_glow.SetActive(isReady);
    }

    /// <summary>Tells what is in it.</summary>
    public void ShowRewards(int number) => m_toast.Show(RewardManager.GetRewards(TeamChestManager.GetRewardName($"team_chest{number}")) ?? [], hideSymbols: false);

    public void HideRewards() => m_toast.Hide();
}

namespace Tumblebox;

/// <summary>One of the team's chests on the way: shut, shining when it can be opened, and ticked off afterwards.</summary>
public sealed class TeamChestElement : Component
{
    [Part] Animator m_chest = null!;
    [Part] SceneObject m_glow = null!;
    [Part] SceneObject m_collected = null!;
    [Part] RewardTooltip m_toast = null!;

    /// <param name="number">Counted from 1.</param>
    public void Refresh(int number)
    {
        var isCollected = TeamChestManager.contest.rewardsCollected >= number;
        var isReady = !isCollected && TeamChestManager.GetTeamChestLevel() >= number;
        m_chest.sceneObject.SetActive(!isCollected);
        m_chest.Play(isReady ? "Ready" : "Rest");
        m_collected.SetActive(isCollected);
        m_glow.SetActive(isReady);
    }

    /// <summary>Tells what is in it.</summary>
    public void ShowRewards(int number) => m_toast.Show(RewardManager.GetRewards(TeamChestManager.GetRewardName($"team_chest{number}")) ?? []);

    public void HideRewards() => m_toast.Hide();
}

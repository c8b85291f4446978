namespace Tumblebox;

/// <summary>The first three places in the team say what they win.</summary>
public sealed class TeamBattlePlayerListElement : TeamMemberRow
{
    [Part] RewardElement m_rewardElement = null!;

    public override void Init(TeamChestStatusMemberEntry member, int rank)
    {
        base.Init(member, rank);
        var rewards = RewardManager.GetRewards(TeamBattleManager.GetRewardName(false, rank, false));
        m_rewardElement.sceneObject.SetActive(rewards is { Length: > 0 });
        if (rewards is [var first, ..])
            m_rewardElement.Init(first, hideCaption: true, hideSymbols: true);
    }
}

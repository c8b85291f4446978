namespace Tumblebox;

/// <summary>The short reveal of what a team battle or the last step of a chain of offers brings.</summary>
public sealed class RewardOverlayShort : RewardReveal
{
    const float OUT_DURATION = 0.5f;

    /// <summary>Tells whether it is the player's own prize or the team's.</summary>
    [Part] Label? m_rewardTitle;
    [Part("RewardContainer/RewardElement")] RewardElement m_rewardElement = null!;

    /// <summary>Who does most in a team wins several things.</summary>
    [Part("More")] RewardElement[] m_moreElements = null!;

    /// <summary>Of the chain of offers: it looks like the sale.</summary>
    [Part] Picture? m_chest;

    string m_animationName = "";

    public void Animate(string reward_type, Action<string>? clickCallback)
    {
        var isChain = reward_type == "chain_sale";
        var id = reward_type == "team_battle_teams_reward" ? TeamBattleManager.GetMyTeamRewardName() : TeamBattleManager.GetMyUserRewardName();
        if (m_rewardTitle != null && !isChain)
            m_rewardTitle.enabled = reward_type == "team_battle_players_reward";
        m_animationName = isChain ? "Reward_chain_sale_out" : "Reward_team_battle_out";
        m_outAnimationTime = m_mainAnimator.Length(m_animationName) is > 0 and var length ? length : OUT_DURATION;
        if (m_chest != null && ChainSaleManager.currentSale is { } sale)
            m_chest.sprite = ResourcesManager.Load<Sprite>(sale.openChestPath);
        if (isChain)
            Begin(reward_type, clickCallback, ChainSaleManager.GetRewards(ChainSaleManager.MAX_ITEMS_INCLUDING_FINAL), ChainSaleManager.REWARD_PREFIX,
                ChainSaleManager.DescribeStep(ChainSaleManager.MAX_ITEMS_INCLUDING_FINAL), isGivenUp: true);
        else
            Begin(reward_type, clickCallback, RewardManager.GetRewards(id), id ?? "", null, isGivenUp: false);
        if (m_currRewards.Length > 0)
            m_rewardElement.Init(m_currRewards[0], hideCaption: true, hideSymbols: true);
        RewardElement.Show(m_moreElements, [.. m_currRewards.Skip(1)], hideSymbols: true);
    }

    protected override void OnStateEntered()
    {
        if (m_state == State.ANIMATING_OUT)
            m_mainAnimator.Play(m_animationName);
    }
}

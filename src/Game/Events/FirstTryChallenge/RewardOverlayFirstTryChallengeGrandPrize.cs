namespace Tumblebox;

/// <summary>The great prize, those who share it, and what is left for the player.</summary>
public sealed class RewardOverlayFirstTryChallengeGrandPrize : RewardReveal
{
    const int NUM_OF_PLAYERS_EACH_ROW = 8;

    [Part("CoinsAmountText")] Label m_grandPrizeAmountText = null!;
    [Part] Label m_rewardAmountText = null!;
    [Part("ShareText")] Label m_sharingRewardText = null!;
    [Part("PlayersContainer0")] Transform[] m_rows = null!;
    [Part("MainPlayer")] Transform m_userCard = null!;

    public void Animate(Action finishedCallback)
    {
        var reward = FirstTryChallengeManager.GetRewardsByTierIndex(FirstTryChallengeManager.currentTierIdx, divide: true);
        var bots = FirstTryChallengeManager.GetActiveBotsDetails();
        ShowCards(bots);
        m_grandPrizeAmountText.text = FirstTryChallengeManager.GetGrandPrizeText();
        m_rewardAmountText.text = $"{(reward is [var share, ..] ? share.amount : 0)}";
        m_sharingRewardText.text = StringManager.FormatString(bots.Count == 1 ? "firstTryChallengeGrandPrizeSharePlayer" : "firstTryChallengeGrandPrizeSharePlayers", bots.Count) ?? "";
        Begin("first_try_challenge", _ => finishedCallback(), reward, "firstTryChallenge", new()
        {
            ["firstTryTier"] = FirstTryChallengeManager.currentTierIdx + 1,
            ["firstTrySplit"] = bots.Count + 1,
            ["challengeAttempt"] = Profile.firstTryChallenge.attemptsInEvent,
        }, isGivenUp: true);
        SoundEffectManager.Play("firstTryChallengeWon");
    }

    public override void OnButtonClicked()
    {
        if (m_state == State.ANIMATING_IDLE)
            ClaimAndEnd(noAnimation: false);
        else if (m_state == State.ANIMATING_IN && m_readyToClaim)
            SetState(State.ANIMATING_IDLE);
    }

    protected override void Update()
    {
        if (Input.IsPressed(Key.ESCAPE))
        {
            Input.Consume(Key.ESCAPE);
            OnButtonClicked();
        }
        base.Update();
    }

    protected override void OnStateEntered()
    {
        if (m_state == State.ANIMATING_OUT)
            m_outAnimationTime = m_mainAnimator.Length("RewardOverlayFirsttryChallengeGrandPrizeOut");
    }

    void ShowCards(List<FirstTryChallengePlayer> bots)
    {
        FirstTryChallengePlayerCard.Create(m_userCard, FirstTryChallengeManager.GeneratePlayerData());
        var shown = Math.Min(bots.Count, m_rows.Length * NUM_OF_PLAYERS_EACH_ROW);
        // The row behind is always the longer one, as far as there is room.
        var behind = shown / 2 + 1;
        foreach (var bot in bots.Take(Math.Min(behind, NUM_OF_PLAYERS_EACH_ROW)))
            FirstTryChallengePlayerCard.Create(m_rows[0], bot);
        foreach (var bot in bots.Take(shown).Skip(behind))
            FirstTryChallengePlayerCard.Create(m_rows[1], bot);
    }
}

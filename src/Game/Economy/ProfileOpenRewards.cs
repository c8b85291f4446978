namespace Tumblebox;

/// <summary>
/// Prizes that the player is being shown while their event has already let go of them. What is still here at the next start was lost sight of
/// when the game was killed, and is given then.
/// </summary>
public sealed class ProfileOpenRewards() : ProfileEntry("openRewards")
{
    public sealed class Prize
    {
        [Saved] public string transactionName { get; set; } = "";
        [Saved] public List<Reward> rewards { get; set; } = [];
    }

    [Saved] public List<Prize> prizes { get; set; } = null!;

    /// <summary>Doesn't save: that is for whoever lets go of the prize.</summary>
    public Prize Add(Reward[] rewards, string transactionName)
    {
        var prize = new Prize { transactionName = transactionName, rewards = [.. rewards] };
        prizes.Add(prize);
        return prize;
    }

    /// <summary>Gives all of them.</summary>
    public void Claim()
    {
        if (prizes.Count == 0)
            return;
        Profile.SaveTogether(() =>
        {
            foreach (var prize in prizes)
            {
                FeedbackManager.AddToFeedbackList([.. prize.rewards]);
                RewardManager.Claim([.. prize.rewards], prize.transactionName);
            }
            prizes.Clear();
        });
    }
}

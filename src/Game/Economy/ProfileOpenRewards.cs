namespace Tumblebox;

/// <summary>
/// What was won or bought, and not seen yet. Nothing of it is lost when the game is killed.
/// </summary>
public sealed class ProfileOpenRewards() : ProfileEntry("openRewards")
{
    public sealed class Prize
    {
        [Saved] public string transactionName { get; set; } = "";
        [Saved] public List<Reward> rewards { get; set; } = [];
    }

    /// <summary>
    /// Those that the player is being shown while their event has already let go of them. What is still here at the next start was lost sight of, and is
    /// given then.
    /// </summary>
    [Saved] public List<Prize> prizes { get; set; } = null!;

    /// <summary>What the player has already, and hasn't seen arrive: see <see cref="FeedbackManager"/>.</summary>
    [Saved] public List<Reward> unseen { get; set; } = null!;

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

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
    /// Those that their event has already let go of, until the player takes them: promised, or being shown. What is still here at the next start was lost
    /// sight of, and is given then.
    /// </summary>
    [Saved] public List<Prize> prizes { get; set; } = null!;

    /// <summary>What the player has already, and hasn't seen arrive: see <see cref="FeedbackManager"/>.</summary>
    [Saved] public List<Reward> unseen { get; set; } = null!;

    /// <summary>Whose prizes are among them although they are over: the names' texts.</summary>
    [Saved] public List<string> endedEvents { get; set; } = null!;

    /// <summary>Something was paid for, and the player is still to be thanked.</summary>
    [Saved] public bool owesThanks { get; set; }

    /// <summary>Promises it until it is shown. Doesn't save: that is for whoever lets go of the prize.</summary>
    public Prize Add(Reward[] rewards, string transactionName)
    {
        var prize = new Prize { transactionName = transactionName, rewards = [.. rewards] };
        prizes.Add(prize);
        return prize;
    }

    /// <summary>The player is being shown it. If it was promised under this name before, that has come true.</summary>
    public Prize Show(Reward[] rewards, string transactionName)
    {
        var promised = prizes.FindLastIndex(prize => prize.transactionName == transactionName);
        if (promised >= 0)
            prizes.RemoveAt(promised);
        return Add(rewards, transactionName);
    }

    /// <summary>Gives all of them.</summary>
    public void Claim()
    {
        if (prizes.Count == 0)
            return;
        Profile.SaveTogether(() =>
        {
            foreach (var prize in prizes)
                FeedbackManager.Claim([.. prize.rewards], prize.transactionName);
            prizes.Clear();
        });
    }
}

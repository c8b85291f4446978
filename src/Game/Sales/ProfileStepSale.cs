namespace Tumblebox;

/// <summary>The section of a sale whose steps are taken one after the other. Some are bought, the others are free.</summary>
public abstract class ProfileStepSale(string key) : ProfileTimedEntry(key)
{
    /// <summary>No sale has so many.</summary>
    const int MOST_STEPS = 1000;

    /// <summary>What is being paid, or was paid when the game was last left, belongs to the sale in which it was bought: no other one begins before it has come.</summary>
    public static bool canBegin => OnlineTimeManager.ready && StoreManager.products != null && !PurchaseLoadingOverlay.showing;

    /// <summary>Steps taken.</summary>
    [Saved] public int itemsCollected { get; set => field = Math.Clamp(value, 0, MOST_STEPS); }

    /// <summary>A step that was still to be paid when its sale ended, and what is free behind it. Null without one.</summary>
    [Saved] public ProfileSegmentedSale.Order? order { get; set; }

    /// <summary>The first is 1.</summary>
    public int nextStep => itemsCollected + 1;

    public void TakeNext()
    {
        itemsCollected++;
        Profile.Save();
    }

    /// <summary>Gives what is in the next step, which is taken then.</summary>
    /// <param name="rewards">Null when there is no such step.</param>
    /// <param name="isSeen">The player looks on. Otherwise it flies into home's counters.</param>
    public void Claim(Reward[]? rewards, string transactionName, Dictionary<string, object?>? addedParameters, bool isSeen)
    {
        if (rewards == null)
            return;
        Profile.SaveTogether(() =>
        {
            if (!isSeen)
                FeedbackManager.AddToFeedbackList(rewards);
            RewardManager.Claim(rewards, transactionName, addedParameters);
            TakeNext();
        });
    }

    /// <summary>Whoever asked for it, and whenever it was paid: a step that was bought is taken.</summary>
    /// <param name="products">By step.</param>
    public void TakeBought(bool success, Product? product, IReadOnlyDictionary<int, string> products)
    {
        if (!success || product == null)
            return;
        if (order?.transaction == product.transactionID)
        {
            FeedbackManager.Claim([.. order.rewards], key);
            order = null;
        }
        else if (products.GetValueOrDefault(nextStep) == product.id)
        {
            TakeNext();
        }
    }

    /// <summary>
    /// The sale is over. Whoever has bought a step and came too late for the free ones behind it gets those all the same, and whoever is still to pay for it
    /// gets them then.
    /// </summary>
    /// <param name="products">By step.</param>
    /// <param name="steps">How many there are.</param>
    /// <param name="getRewards">Of a free one.</param>
    public void GiveWhatIsBehind(IReadOnlyDictionary<int, string> products, int steps, Func<int, Reward[]?> getRewards)
    {
        if (StoreManager.products?.WithID(products.GetValueOrDefault(nextStep)) is { isPending: true } ordered)
        {
            order = new() { product = ordered.id, transaction = ordered.transactionID };
            for (itemsCollected++; IsFree(nextStep); itemsCollected++)
                order.rewards.AddRange(getRewards(nextStep) ?? []);
            return;
        }
        var isBuyer = products.Keys.Min() <= itemsCollected;
        for (var step = nextStep; isBuyer && IsFree(step); step++)
            Claim(getRewards(step), key, null, isSeen: false);

        bool IsFree(int step) => step <= steps && !products.ContainsKey(step);
    }
}

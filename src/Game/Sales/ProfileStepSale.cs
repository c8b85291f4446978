namespace Tumblebox;

/// <summary>The section of a sale whose steps are taken one after the other. Some are bought, the others are free.</summary>
public abstract class ProfileStepSale(string key) : ProfileTimedEntry(key)
{
    /// <summary>What is being paid, or was paid when the game was last left, belongs to the sale in which it was bought: no other one begins before it has come.</summary>
    public static bool canBegin => OnlineTimeManager.ready && StoreManager.products != null && !PurchaseLoadingOverlay.showing;

    /// <summary>Steps taken.</summary>
    [Saved] public int itemsCollected { get; set; }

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
        if (success && products.GetValueOrDefault(nextStep) == product?.id)
            TakeNext();
    }
}

namespace Tumblebox;

/// <summary>The player's share in what all players collect together, and how much of it the player has seen.</summary>
public sealed class ProfileCommunityCollection() : ProfileCalendarEvent("communityCollection")
{
    const int PERSONAL_CURRENCY_KEY = 0x2E91C54D;

    MaskedCount m_personalCurrency = new(PERSONAL_CURRENCY_KEY);
    int[] m_tiersStatus = new int[CommunityCollectionManager.MAX_TIERS];

    public override string titleID => "communityCollectionTitle";

    /// <summary>The day on which the run ends: so reports tell one from the other.</summary>
    [Saved] public string analyticsID { get; set; } = "";
    [Saved] public bool didShowTutorialOnScreen { get; set; }

    /// <summary>How much of <see cref="personalCurrency"/> the screen has shown.</summary>
    [Saved] public int lastPersonalCurrency { get; set; }

    /// <summary>The player has done a holiday's first step.</summary>
    [Saved] public bool didFulfillReqToUnlock { get; set; }

    /// <summary>Found by the player for the tier that the community was in when they last looked.</summary>
    [Saved] public int personalCurrency { get => m_personalCurrency.value; set => m_personalCurrency.value = value; }

    /// <summary>Found by the player in the whole run: by this the lists rank.</summary>
    [Saved] public int foundInAll { get; set; }

    /// <summary>What all players had when this one last looked.</summary>
    [Saved] public int globalCurrency { get; set; }

    /// <summary>A <see cref="CommunityCollectionManager.TierStatus"/> each. A longer list is none of ours.</summary>
    [Saved]
    public int[] tiersStatus
    {
        get => m_tiersStatus;
        private set
        {
            var tiers = new int[CommunityCollectionManager.MAX_TIERS];
            value.CopyTo(tiers, 0);
            m_tiersStatus = tiers;
        }
    }

    /// <summary>What all players have together is not this one's to forget.</summary>
    public override void Reset()
    {
        var sum = globalCurrency;
        base.Reset();
        globalCurrency = sum;
    }

    public void ResetCurrencies() => lastPersonalCurrency = personalCurrency = 0;
}

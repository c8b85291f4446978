namespace Tumblebox;

/// <summary>How far the player has come in the running holiday. All of it is gone when the holiday ends.</summary>
public sealed class ProfileHolidayChallenge() : ProfileCalendarEvent("holidayChallenge")
{
    const int CURRENCY_KEY = 0x5B27C91E;

    MaskedCount m_currency = new(CURRENCY_KEY);

    /// <summary>Also raised when the count is the same.</summary>
    public static event Action? OnCurrencyCountChanged;

    public override string titleID => $"holidayChallenge{HolidayChallengeManager.theme}StartPopupTitle";

    [Saved("challengeID")] public string currentChallengeID { get; set; } = "";

    /// <summary>{0} stands for the number of the level's file, from 1.</summary>
    [Saved] public string levelsPath { get; set; } = "";

    /// <summary>The first is 1; one more than there are when all are done.</summary>
    [Saved] public int currentStepNum { get; set; }

    /// <summary>Of all difficulties together.</summary>
    [Saved] public int totalLevelsCount { get; set; }

    // What happened to the present step: the screen shows from here on what the player hasn't seen yet.
    [Saved] public bool didFogReveal { get; set; }

    /// <summary>Its level was played, or skipped.</summary>
    [Saved] public bool didConsumeLevelOption { get; set; }
    [Saved] public bool didRecieveObjectiveRewards { get; set; }

    /// <summary>Its level was won, and the prize for that is still to come.</summary>
    [Saved] public bool didWinChallengeLevel { get; set; }
    [Saved] public bool didShowTutorialOnScreen { get; set; }

    /// <summary>How much the screen has shown.</summary>
    [Saved] public int lastCurrency { get; set; }

    /// <summary>1 to 3; 0 before the first choice.</summary>
    [Saved] public int selectedChallengeDifficulty { get; set; }

    /// <summary>Found for the present step, in levels that were won.</summary>
    [Saved]
    public int currency
    {
        get => m_currency.value;
        set
        {
            m_currency.value = value;
            Events.Raise(OnCurrencyCountChanged);
        }
    }

    public void ResetCurrencies() => lastCurrency = currency = 0;
}

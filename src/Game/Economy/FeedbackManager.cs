namespace Tumblebox;

/// <summary>
/// What the player was given and hasn't seen arrive yet, one entry a kind. The main screen lets it fly into the counters; until
/// then the counter of coins doesn't know of it.
/// </summary>
public sealed class FeedbackManager : ManagerBase
{
    static List<Reward>? m_feedbackList;

    public static event Action? OnLoaded;

    public static FeedbackManager instance => Current<FeedbackManager>();

    public static bool isThereAnyItemsInFeedbackList => m_feedbackList is { Count: > 0 };
    public static bool isThereAnyCoinsInFeedbackList => m_feedbackList != null && m_feedbackList.Exists(IsCoins);
    public static bool isThereAnyLivesTypeInFeedbackList => m_feedbackList != null && m_feedbackList.Exists(IsLives);
    public static bool isThereAnyBoostersTypeInFeedbackList => m_feedbackList != null && m_feedbackList.Exists(IsBooster);

    /// <summary>How many the player has already, and the counter doesn't show yet.</summary>
    public static int coinsToCome => m_feedbackList?.Find(IsCoins)?.amount ?? 0;

    /// <summary>Reading one of these three takes what it gives out of the list. Of the lives only the first entry is given.</summary>
    public static Reward? getCoinsTypeInFeedbackList => Take(IsCoins).FirstOrDefault();
    public static Reward? getLivesTypeInFeedbackList => Take(IsLives).FirstOrDefault();
    public static Reward[] getBoosterTypesInFeedbackList => Take(IsBooster);

    public override void Init()
    {
        m_feedbackList = [];
        m_initialized = true;
        Events.Raise(OnLoaded);
    }

    public static void AddToFeedbackList(Reward reward)
    {
        if (m_feedbackList == null)
            return;
        var index = m_feedbackList.FindIndex(known => known.type == reward.type);
        if (index < 0)
            m_feedbackList.Add(reward);
        else
            m_feedbackList[index] = new(reward.type, m_feedbackList[index].amount + reward.amount, m_feedbackList[index].weight);
        if (isThereAnyCoinsInFeedbackList)
            SetCoinCounterAutoUpdate(false);
    }

    public static void AddToFeedbackList(Reward[] rewards)
    {
        foreach (var reward in rewards)
            AddToFeedbackList(reward);
    }

    public static void ClearFeedbackList()
    {
        if (m_feedbackList == null)
            return;
        m_feedbackList.Clear();
        SetCoinCounterAutoUpdate(true);
    }

    public static void SetCoinCounterAutoUpdate(bool val)
    {
        if (ScreenManager.GetScreen("mainScreen") is MainScreen mainScreen && mainScreen != null)
            mainScreen.SetCoinCounterAutoUpdate(val);
    }

    static Reward[] Take(Predicate<Reward> match)
    {
        if (m_feedbackList == null)
            return [];
        var taken = m_feedbackList.FindAll(match);
        m_feedbackList.RemoveAll(match);
        return [.. taken];
    }

    static bool IsCoins(Reward reward) => reward.type == Reward.Type.COIN;
    static bool IsLives(Reward reward) => reward.type is Reward.Type.LIFE or Reward.Type.REFILL_LIFE or Reward.Type.UNLIMITED_LIFE;
    static bool IsBooster(Reward reward) => !IsCoins(reward) && !IsLives(reward);
}

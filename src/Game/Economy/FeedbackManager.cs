namespace Tumblebox;

/// <summary>
/// What the player was given and hasn't seen arrive yet, one entry a kind. Home asks for it whenever it rests and lets it fly into the counters; until
/// then it is kept with the player, and the counter of coins doesn't know of it.
/// </summary>
public sealed class FeedbackManager : ManagerBase
{
    public static event Action? OnLoaded;

    public static FeedbackManager instance => Current<FeedbackManager>();

    static List<Reward> list => Profile.openRewards.unseen;

    public static bool isThereAnyItemsInFeedbackList => list.Count > 0;
    public static bool isThereAnyCoinsInFeedbackList => list.Exists(IsCoins);
    public static bool isThereAnyLivesTypeInFeedbackList => list.Exists(IsLives);
    public static bool isThereAnyBoostersTypeInFeedbackList => list.Exists(IsBooster);

    /// <summary>How many the player has already, and the counter doesn't show yet.</summary>
    public static int coinsToCome => list.Find(IsCoins)?.amount ?? 0;

    /// <summary>Reading one of these three takes what it gives out of the list. Of the lives only the first entry is given.</summary>
    public static Reward? getCoinsTypeInFeedbackList => Take(IsCoins).FirstOrDefault();
    public static Reward? getLivesTypeInFeedbackList => Take(IsLives).FirstOrDefault();
    public static Reward[] getBoosterTypesInFeedbackList => Take(IsBooster);

    public override void Init()
    {
        m_initialized = true;
        Events.Raise(OnLoaded);
    }

    /// <summary>Gives it to the player, who sees it fly into home's counters. Saves nothing.</summary>
    public static void Give(Reward reward)
    {
        AddToFeedbackList(reward);
        RewardManager.Give(reward);
    }

    /// <summary>The same for what is to be saved and reported.</summary>
    public static void Claim(Reward[] rewards, string transactionName, Dictionary<string, object?>? addedParameters = null)
    {
        AddToFeedbackList(rewards);
        RewardManager.Claim(rewards, transactionName, addedParameters);
    }

    /// <summary>The same for what was earned in time, and not come for before its event's end. Home says what it is for.</summary>
    /// <param name="eventTitle">The text that names the event.</param>
    public static void ClaimLate(Reward[] rewards, string transactionName, string eventTitle)
    {
        if (rewards.Length == 0)
            return;
        Claim(rewards, transactionName);
        Profile.openRewards.endedEvents.Add(eventTitle);
    }

    /// <summary>Doesn't save: that is for whoever gives it.</summary>
    public static void AddToFeedbackList(Reward reward)
    {
        var index = list.FindIndex(known => known.type == reward.type);
        if (index < 0)
            list.Add(reward);
        else
            list[index] = new(reward.type, list[index].amount + reward.amount, list[index].weight);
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
        list.Clear();
        SetCoinCounterAutoUpdate(true);
    }

    /// <summary>Home's counter knows at once of those that were still to fly into it.</summary>
    public static void CountCoins()
    {
        list.RemoveAll(IsCoins);
        SetCoinCounterAutoUpdate(true);
    }

    /// <summary>One of those that were still to fly in has helped in a level.</summary>
    /// <param name="booster">Its name in the configuration.</param>
    public static void OnUsed(string booster)
    {
        var type = Reward.ParseType(booster);
        if (list.Find(reward => reward.type == type) is not { } given)
            return;
        list.Remove(given);
        if (given.amount > 1)
            list.Add(new(type, given.amount - 1));
    }

    public static void SetCoinCounterAutoUpdate(bool val)
    {
        if (ScreenManager.GetScreen("mainScreen") is MainScreen mainScreen && mainScreen != null)
            mainScreen.SetCoinCounterAutoUpdate(val);
    }

    static Reward[] Take(Predicate<Reward> match)
    {
        var taken = list.FindAll(match);
        list.RemoveAll(match);
        return [.. taken];
    }

    static bool IsCoins(Reward reward) => reward.type == Reward.Type.COIN;
    static bool IsLives(Reward reward) => reward.type is Reward.Type.LIFE or Reward.Type.REFILL_LIFE or Reward.Type.UNLIMITED_LIFE;
    static bool IsBooster(Reward reward) => !IsCoins(reward) && !IsLives(reward);
}

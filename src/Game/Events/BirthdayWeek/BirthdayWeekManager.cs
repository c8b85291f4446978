namespace Tumblebox;

/// <summary>The game's birthday. In the days before it there is a gift a day, and on the day itself home is dressed up.</summary>
public sealed class BirthdayWeekManager : ManagerBase
{
    /// <summary>Before the birthday, which is the last of them. The day before the first only announces it.</summary>
    public const int ACTIVE_DAYS = 8;
    public const string LEVEL_COUNTER = "Prefabs/BirthdayWeek/LevelCounter";
    public const string PLAY_BUTTON_DECORATION = "Prefabs/BirthdayWeek/PlayButtonDecorations";
    public const string GENERAL_STORE_BUTTON = "Prefabs/BirthdayWeek/GeneralStoreSaleButton";
    const string REWARD_PREFIX = "birthdayWeek";

    /// <summary>The year that the days below were found for; 0 until the server's time is known.</summary>
    static int m_birthdayYear;
    static int m_birthdayWeekEndDayOfYear;
    static int m_birthdayWeekPromotionDayOfYear;

    public static BirthdayWeekManager instance => Current<BirthdayWeekManager>();

    public static int minimumLevel => Config.GetValue("birthdayWeek.minimumLevel", 0) - 1;
    public static bool isUnlocked => Config.GetValue("birthdayWeek.enabled", false) && Profile.progress.level >= minimumLevel;

    /// <summary>A day with a gift.</summary>
    public static bool InBirthdayWeek => isKnown && instance.day is >= 1 and <= ACTIVE_DAYS;

    /// <summary>The birthday itself.</summary>
    public static bool ShowUIDecorations => isKnown && instance.day == ACTIVE_DAYS;

    static DateTime today => OnlineTimeManager.utcNow;
    static bool isKnown => instance != null && isUnlocked && OnlineTimeManager.ready && today.Year == m_birthdayYear;
    static ProfileBirthdayWeek profile => Profile.birthdayWeek;

    /// <summary>0 is the opening day.</summary>
    int day => today.DayOfYear - m_birthdayWeekPromotionDayOfYear;

    public override void Init()
    {
        CalculateBirthdayWeek();
        OnlineTimeManager.OnSynchronized += CalculateBirthdayWeek;
        OnlineTimeManager.OnTravelled += CalculateBirthdayWeek;
        m_initialized = true;
    }

    public static void CalculateBirthdayWeek()
    {
        if (!OnlineTimeManager.ready)
            return;
        var birthday = JSONUtils.DecodeDate($"{today.Year}-{Config.GetValue("birthdayWeek.birthdayDate", "")}");
        (m_birthdayYear, m_birthdayWeekEndDayOfYear) = (today.Year, birthday.DayOfYear);
        m_birthdayWeekPromotionDayOfYear = birthday.DayOfYear - ACTIVE_DAYS;
    }

    /// <summary>The window opens once a day. Days without a visit aren't made up for.</summary>
    public static bool IsGoingToShowPopup()
    {
        if (!isUnlocked || !OnlineTimeManager.ready)
            return false;
        if (m_birthdayYear != today.Year)
            CalculateBirthdayWeek();
        return instance.day is >= 0 and <= ACTIVE_DAYS && (profile.lastCollectedYear != today.Year || profile.lastCollectedDay < instance.day);
    }

    public static bool HandlePopup()
    {
        if (!IsGoingToShowPopup())
            return false;
        (profile.lastCollectedDay, profile.lastCollectedYear) = (instance.day, today.Year);
        // A game that ends before the gift is opened gives it at its next start.
        if (RewardManager.GetRewards(GetRewardsID(instance.day)) is { Length: > 0 } gift)
            Profile.openRewards.Add(gift, REWARD_PREFIX);
        Profile.Save();
        return true;
    }

    /// <summary>Negative before it.</summary>
    public static int GetDaysFromBirthday() => today.DayOfYear - m_birthdayWeekEndDayOfYear;

    public static string GetRewardsID(int day) => $"{REWARD_PREFIX}{day}";

    public static string GetFinalRewardsID() => GetRewardsID(ACTIVE_DAYS);
}

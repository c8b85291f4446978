namespace Tumblebox;

/// <summary>A gift for players who were away for long. It looks once a session, by a clock that nobody can set; whoever was gone before it could is greeted the next time.</summary>
public sealed class WelcomeBackRewardManager : ManagerBase
{
    const string PATH = "JSON/WelcomeBackRewards.json";

    public static WelcomeBackRewardManager instance => Current<WelcomeBackRewardManager>();

    /// <summary>The table of the gift that was found; empty when there is none.</summary>
    public static string currentRewardID { get; private set; } = null!;

    /// <summary>The first that fits counts.</summary>
    public static IReadOnlyList<WelcomeBackRewardProperties> properties { get => field ?? []; private set; }

    /// <summary>For testers: another end of the last session, and another look.</summary>
    public static DateTime cheatPreviousSessionEnd
    {
        get => Profile.meta.previousSessionEndVerified;
        set => (Profile.meta.previousSessionEndVerified, Profile.meta.isWelcomedBack) = (value, false);
    }

    static bool canHandle => OnlineTimeManager.ready && !Profile.meta.isWelcomedBack && Profile.meta.previousSessionEndVerified != default;

    public override void Init()
    {
        properties = [.. JSONUtils.LoadResource(PATH)["rewards"].Select(static json => new WelcomeBackRewardProperties(json))];
        currentRewardID = "";
        m_initialized = true;
    }

    public static bool Handle()
    {
        if (!canHandle)
            return false;
        currentRewardID = Find()?.rewardID ?? "";
        // Saved together with the gift, or not at all.
        Profile.meta.isWelcomedBack = true;
        return currentRewardID.Length > 0;
    }

    public static bool IsGoingToShowPopup() => canHandle && Find() != null;

    static WelcomeBackRewardProperties? Find()
    {
        if (!Config.GetValue("welcomeBackRewards.enabled", false))
            return null;
        var days = (int)(OnlineTimeManager.utcNow - Profile.meta.previousSessionEndVerified).TotalDays;
        return properties.FirstOrDefault(entry => entry.minDays <= days && days <= entry.maxDays);
    }
}

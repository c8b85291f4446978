namespace Tumblebox;

/// <summary>A gift for players who were away for long. It looks once a session, by a clock that nobody can set.</summary>
public sealed class WelcomeBackRewardManager : ManagerBase
{
    const string PATH = "JSON/WelcomeBackRewards.json";

    PerSession<bool> m_handled;

    public static WelcomeBackRewardManager instance => Current<WelcomeBackRewardManager>();

    /// <summary>The table of the gift that was found; empty when there is none.</summary>
    public static string currentRewardID { get; private set; } = null!;

    /// <summary>The first that fits counts.</summary>
    public IReadOnlyList<WelcomeBackRewardProperties> properties { get; private set; } = [];

    /// <summary>For testers: another end of the last session, and another look.</summary>
    public DateTime cheatPreviousSessionEnd
    {
        get => Profile.meta.previousSessionEndVerified;
        set => (Profile.meta.previousSessionEndVerified, m_handled.value) = (value, false);
    }

    bool canHandle =>
        !m_handled.value && Config.GetValue("welcomeBackRewards.enabled", false) && OnlineTimeManager.ready && Profile.meta.previousSessionEndVerified != default;

    public override void Init()
    {
        properties = [.. JSONUtils.LoadResource(PATH)["rewards"].Select(static json => new WelcomeBackRewardProperties(json))];
        currentRewardID = "";
        m_initialized = true;
    }

    public static bool Handle()
    {
        if (!instance.canHandle)
            return false;
        instance.m_handled.value = true;
        currentRewardID = instance.Find()?.rewardID ?? "";
        return currentRewardID.Length > 0;
    }

    public static bool IsGoingToShowPopup() => instance.canHandle && instance.Find() != null;

    WelcomeBackRewardProperties? Find()
    {
        var days = (int)(OnlineTimeManager.utcNow - Profile.meta.previousSessionEndVerified).TotalDays;
        return properties.FirstOrDefault(entry => entry.minDays <= days && days <= entry.maxDays);
    }
}

namespace Tumblebox;

/// <summary>Special care: whoever was invited to it gets help of their own, and a golden button for the settings.</summary>
public sealed class VIPManager : ManagerBase
{
    /// <summary>A level was won since the invitation was last seen.</summary>
    static bool m_levelWon;
    static bool m_forceShow;

    public static VIPManager instance => Current<VIPManager>();

    public static bool isEnabled => Config.GetValue("vip.enabled", false);
    public static bool isVIP => isEnabled && profile.isVIPUser;

    static ProfileVIP profile => Profile.vip;

    public override void Init() => m_initialized = true;

    public static void SetVIPUser(bool vip)
    {
        if (profile.isVIPUser == vip)
            return;
        profile.isVIPUser = vip;
        Profile.Save();
    }

    public static bool IsGoingToShowPopup() => m_forceShow || isEnabled && Config.GetValue("vip.showPopup", false) && m_levelWon && !profile.autoSupportMessageSent
        && (profile.lastShownTime == default || (Clock.now - profile.lastShownTime).TotalDays > Config.GetValue("vip.popupDaysInterval", 0));

    /// <summary>The same, and notes it down.</summary>
    public static bool HandlePopup()
    {
        if (!IsGoingToShowPopup())
            return false;
        m_forceShow = m_levelWon = false;
        (profile.popupShown, profile.lastShownTime) = (true, Clock.now);
        Profile.Save();
        return true;
    }

    /// <summary>For testers: the invitation comes next, whatever else holds.</summary>
    public static void ForceShowPopup() => m_forceShow = true;

    protected override void Enable() => Level.OnVictory += OnLevelVictory;
    protected override void Disable() => Level.OnVictory -= OnLevelVictory;

    void OnLevelVictory(Level level) => m_levelWon = true;
}

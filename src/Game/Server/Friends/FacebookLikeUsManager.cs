using System.Collections;

namespace Tumblebox;

/// <summary>Asks now and then for a visit to the game's page, until the player has gone there. Whoever comes back is thanked.</summary>
public sealed class FacebookLikeUsManager : ManagerBase
{
    const string REWARD_ID = "facebookLikeUs";

    /// <summary>So long nobody can do anything else. Some browsers take longer, or open behind the game: whoever looks at the page then is thanked, too.</summary>
    const float VISIT_TIMEOUT = 5;

    static PerSession<bool> m_afterWin;

    /// <summary>The page is open, and the player hasn't come back from it yet.</summary>
    bool m_urlProccessing;
    bool m_isWaiting;

    public static FacebookLikeUsManager instance => Current<FacebookLikeUsManager>();

    static ProfileFacebookLikeUs profile => Profile.facebookLikeUs;

    public override void Init() => m_initialized = true;

    /// <summary>Only players who are in good spirits are asked: they have just won. Never twice in the same level, or they wouldn't come home.</summary>
    public static bool IsGoingToShowPopup() =>
        Config.GetValue("facebookLikeUs.enabled", false)
        && Profile.progress.level >= Config.GetValue("facebookLikeUs.minimumLevel", 0) - 1
        && (profile.lastLevelPrompt < 0 || Profile.progress.level - profile.lastLevelPrompt >= Math.Max(1, Config.GetValue("facebookLikeUs.levelInterval", 0)))
        && m_afterWin.value && !profile.likeClicked;

    public static bool HandleLikeUsPrompt()
    {
        if (!IsGoingToShowPopup())
            return false;
        profile.lastLevelPrompt = Profile.progress.level;
        Profile.Save();
        return true;
    }

    /// <summary>Opens the page. Then it counts as visited even if the player never comes back; where it doesn't open, the offer will return.</summary>
    public static void LikeUsFunctionality()
    {
        // The address comes from outside, and a mail is no visit.
        var address = Config.GetValue("facebookLikeUs.facebookPageUrl", "");
        if (!Utils.OpenPage(address.StartsWith("http", StringComparison.OrdinalIgnoreCase) ? address : ""))
            return;
        profile.likeClicked = true;
        Profile.Save();
        AdvertisingManager.showInterstitialOnResume = false;
        instance.StartRoutine(instance.Visit());
    }

    protected override void Enable() => Level.OnVictory += OnVictory;
    protected override void Disable() => Level.OnVictory -= OnVictory;

    protected override void Focused(bool hasFocus)
    {
        if (!hasFocus || !m_urlProccessing)
            return;
        m_urlProccessing = false;
        StopWaiting();
        var rewards = RewardManager.GetRewards(REWARD_ID) ?? [];
        FeedbackManager.Claim(rewards, REWARD_ID);
    }

    void OnVictory(Level level) => m_afterWin.value = true;

    IEnumerator Visit()
    {
        m_urlProccessing = m_isWaiting = true;
        BusyOverlay.Show();
        yield return Wait.RealSeconds(VISIT_TIMEOUT);
        StopWaiting();
    }

    void StopWaiting()
    {
        if (m_isWaiting)
            BusyOverlay.Hide();
        m_isWaiting = false;
    }
}

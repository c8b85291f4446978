namespace Tumblebox;

/// <summary>
/// A game on a desk may run for weeks. Whoever comes back to it after hours finds it as if it had just been started: that is a new session. What is to
/// be so once a start listens to it, or is a <see cref="PerSession{T}"/>.
/// </summary>
public sealed class SessionManager : Component
{
    static readonly TimeSpan BREAK = TimeSpan.FromHours(6);

    /// <summary>By the clock that nobody can set.</summary>
    DateTime m_lastPlayed;
    bool m_isHomeDue;

    /// <summary>The player is back. At the start itself nobody hears it: everything is new then.</summary>
    public static event Action? OnBegun;

    protected override void Enable() => App.OnReturned += OnReturned;

    protected override void Disable() => App.OnReturned -= OnReturned;

    protected override void Update()
    {
        if (OnlineTimeManager.ready)
            m_lastPlayed = OnlineTimeManager.utcNow;
        if (m_isHomeDue)
            GoHome();
    }

    void OnReturned(TimeSpan away)
    {
        // A clock that was ahead makes it less than nothing.
        if (away.Duration() < BREAK)
            return;
        var meta = Profile.meta;
        meta.modifiedTimestamp = Clock.utcNow - away;
        if (m_lastPlayed != default)
            meta.modifiedTimestampVerified = m_lastPlayed;
        Profile.FollowClock();
        meta.NewSession();
        Profile.Save();
        CloudRemoteConfig.Load();
        Events.Raise(OnBegun);
        // What is being bought arrives in the window in which it is.
        m_isHomeDue = !PurchaseLoadingOverlay.showing;
        if (m_isHomeDue)
            GoHome();
    }

    /// <summary>Yesterday's offers make room for today's. What the player is in the midst of stays; what they can only wait for comes to its end first.</summary>
    void GoHome()
    {
        if (BusyOverlay.showing || App.foreground != null || AdvertisingManager.fullScreenAdShowing)
            return;
        m_isHomeDue = false;
        var (screen, popup) = (ScreenManager.GetCurrentScreen(), PopupManager.GetCurrentPopup());
        var isWriting = popup != null && popup.GetAllInChildren<TextField>().Any(static field => field.text.Length > 0);
        if (screen == null || screen.outlastsSession || isWriting)
            return;
        PopupManager.Close();
        ScreenManager.Close();
        // As at a start: those who were about to show them are gone.
        Profile.openRewards.Claim();
        ScreenManager.SetScreen("mainScreen", resetNavigation: true);
    }
}

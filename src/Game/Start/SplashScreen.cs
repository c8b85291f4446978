using System.Collections.Frozen;

namespace Tumblebox;

/// <summary>The first thing after loading: settles what the law wants settled, then opens the game.</summary>
public sealed class SplashScreen : Screen
{
    public enum State
    {
        INITIAL,
        DETECTING_USER_COUNTRY,
        PROGRESS_BAR_FADING_OUT,
        PROGRESS_BAR_FADING_OUT_DELAY,
        TERMS_OF_SERVICE_CONFIRMATION,
        CONSENT_POPUP,
        CONSENT_ATT,
        CONSENT_CMP,
        FADING_OUT,
        DONE,
    }

    const float PROGRESS_BAR_FADE_DURATION = 0.1f;
    const float FADE_OUT_DURATION = 0.25f;
    const float MUSIC_FADE_DURATION = 3;
    const float LONGEST_WAIT = 2;

    /// <summary>Here players are asked before advertisements may follow their habits.</summary>
    static readonly FrozenSet<string> CONSENT_COUNTRIES = FrozenSet.Create(
        "AT", "BE", "BG", "HR", "CY", "CZ", "DK", "EE", "FI", "FR", "DE", "GR", "HU", "IE", "IT", "LV", "LT", "LU", "MT", "NL", "PL",
        "PT", "RO", "SK", "SI", "ES", "SE", "GB", "CA", "BR");

    State m_state;
    float m_timer;
    bool m_isLeaving;
    [Part] CanvasGroup m_progressContainer = null!;
    [Part] SceneObject m_termsContainer = null!;
    [Part] Label m_termsText = null!;
    float m_loadingTime;

    /// <summary>Once, just before the first real screen.</summary>
    public static event Action? OnLoadingEnded;

    public override bool outlastsSession => true;

    public Color linkColor { get; set; } = Color.blue;

    static string firstScreen => Profile.progress.level == 0 ? "game" : "mainScreen";

    static bool mustSettleConsent => AdvertisingManager.consent == AdvertisingManager.Consent.UNKNOWN;

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        m_loadingTime = (float)Time.sinceStart;
        SetState(State.INITIAL);
    }

    protected override void OnButtonClicked(string name)
    {
        if (name == "ButtonAccept")
            OnTermsAccepted();
    }

    protected override void Update()
    {
        m_timer += Time.unscaledDelta;
        switch (m_state)
        {
            case State.INITIAL:
                SetState(mustSettleConsent ? State.DETECTING_USER_COUNTRY : State.PROGRESS_BAR_FADING_OUT);
                break;
            case State.PROGRESS_BAR_FADING_OUT when m_progressContainer.Fade(1, 0, m_timer, PROGRESS_BAR_FADE_DURATION):
                SetState(State.PROGRESS_BAR_FADING_OUT_DELAY);
                break;
            case State.PROGRESS_BAR_FADING_OUT_DELAY:
                SetState(Profile.player.termsAccepted ? State.CONSENT_CMP : State.TERMS_OF_SERVICE_CONFIRMATION);
                break;
            case State.TERMS_OF_SERVICE_CONFIRMATION when Input.isTouchBegun && !PopupManager.showing:
                Legal.OpenLink(m_termsText.FindLink(Input.touchPosition));
                break;
            // What takes long to make is made before the curtain falls: nobody likes to wait in the dark.
            case State.FADING_OUT when !m_isLeaving:
                m_isLeaving = m_timer > LONGEST_WAIT || ScreenManager.Prepare(firstScreen);
                if (m_isLeaving)
                    Fader.FadeOut(FADE_OUT_DURATION);
                break;
            case State.FADING_OUT when !Fader.animating:
                SetState(State.DONE);
                break;
        }
    }

    void SetState(State state)
    {
        m_state = state;
        m_timer = 0;
        switch (state)
        {
            case State.INITIAL:
                m_termsContainer.SetActive(false);
                break;
            case State.DETECTING_USER_COUNTRY:
                Get<UserCountryFinder>()!.GetCountry(OnCountryFound);
                break;
            case State.PROGRESS_BAR_FADING_OUT:
                MusicManager.CrossFade("loop", MUSIC_FADE_DURATION);
                m_progressContainer.alpha = 1;
                break;
            case State.PROGRESS_BAR_FADING_OUT_DELAY:
                m_progressContainer.alpha = 0;
                break;
            case State.TERMS_OF_SERVICE_CONFIRMATION:
                m_termsText.text = Legal.FormatLinks(StringManager.GetString("splashTerms") ?? "", linkColor);
                m_termsContainer.SetActive(true);
                break;
            case State.CONSENT_POPUP:
                PopupManager.Show("targetedAdsConsent", (_, _) => OnTermsAccepted(), "mode", TargetedAdsPopup.Mode.CONSENT);
                break;
            case State.CONSENT_CMP:
                m_termsContainer.SetActive(false);
                CMPManager.TryShowPreCMPPopup((_, _) => SetState(State.FADING_OUT));
                break;
            case State.FADING_OUT:
                m_isLeaving = false;
                break;
            case State.DONE:
                Finish();
                break;
        }
    }

    void OnCountryFound(string countryCode)
    {
        if (string.IsNullOrEmpty(countryCode) || CONSENT_COUNTRIES.Contains(countryCode))
        {
            SetState(State.CONSENT_POPUP);
            return;
        }
        AdvertisingManager.consent = AdvertisingManager.Consent.GRANTED;
        SetState(State.PROGRESS_BAR_FADING_OUT);
    }

    void OnTermsAccepted()
    {
        Profile.player.termsAccepted = true;
        Profile.Save();
        Display.Dissolve(DISSOLVE_DURATION);
        SetState(State.CONSENT_CMP);
    }

    void Finish()
    {
        // Players who were asked for their consent have not heard it yet.
        MusicManager.CrossFade("loop", MUSIC_FADE_DURATION);
        AppsFlyerInitializer.TryInit();
        if (Config.GetValue("ads.banners.showOnMainScreen", false))
            AdvertisingManager.ShowBanner("SplashScreen");
        ReportPlayer();
        RemoteAssetsManager.DownloadAfterLoading();
        Events.Raise(OnLoadingEnded);
        ScreenManager.Close();
        if (LevelEditorScreen.isAskedFor)
            LevelEditorScreen.Open();
        else
            ScreenManager.SetScreen(firstScreen, resetNavigation: true);
    }

    void ReportPlayer()
    {
        var param = new Dictionary<string, object?>
        {
            ["rewardedVideosWatched"] = Profile.segmentation.rewardedVideosWatched,
            ["countryCode"] = AnalyticsManager.countryCode ?? "",
            ["cloudConnected"] = CloudSaveManager.connectedSuccessfully,
            ["userTotalFriendInvite"] = InviteFriendsManager.currTotalAffiliated,
            ["targetedAds"] = AdvertisingManager.consent == AdvertisingManager.Consent.GRANTED,
            ["totalLoadingTime"] = m_loadingTime,
        };
        if (Profile.server.friendlyId.Length > 0)
            param["token"] = Profile.server.friendlyId;
        if (Profile.server.affiliatedBy.Length > 0)
            param["invitingFriend"] = Profile.server.affiliatedBy;
        if (DebugMainPopup.unlocked)
            param["cheatsEnabled"] = true;
        AnalyticsManager.ReportEvent("playerStats", param);
    }
}

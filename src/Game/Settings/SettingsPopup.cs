namespace Tumblebox;

/// <summary>What players can set, and the ways to the people and pages behind the game. What isn't built yet has no button.</summary>
public sealed class SettingsPopup : Popup
{
    [Part] RectTransform m_frame = null!;
    [Part] Graphic m_musicIconOn = null!;
    [Part] Graphic m_musicIconOff = null!;
    [Part("SFXIconOn")] Graphic m_sfxIconOn = null!;
    [Part("SFXIconOff")] Graphic m_sfxIconOff = null!;
    [Part] Graphic m_notificationsIconOn = null!;
    [Part] Graphic m_notificationsIconOff = null!;
    [Part] Graphic m_hapticsIconOn = null!;
    [Part] Graphic m_hapticsIconOff = null!;
    [Part("HapticsButton")] SceneObject m_hapticsContainer = null!;
    [Part] SceneObject m_restorePurchasesContainer = null!;
    [Part] SceneObject m_signInContainer = null!;
    [Part] SceneObject m_supportButton = null!;
    [Part] SceneObject m_supportVIPButton = null!;
    [Part] SceneObject m_inviteFriendsContainer = null!;
    [Part] SceneObject m_deleteAccountButton = null!;
    [Part] SceneObject m_debugButton = null!;
    [Part] SceneObject m_adPreferencesContainer = null!;
    [Part("ButtonsContainer")] Stack m_buttonsLayout = null!;
    [Part] SceneObject m_targetedAdsContainer = null!;
    [Part] ToggleSwitch m_targetedAdsToggle = null!;
    [Part] Label m_versionText = null!;
    [Part] Label m_playerIDText = null!;
    [Part("TitleText")] LongPressDetector m_longPressDetector = null!;

    /// <summary>What the frame has above and below its buttons.</summary>
    public float frameRoom { get; set; }

    protected override Transform animatingElement => m_frame;

    static ProfileSettings.General general => Profile.settings.general;
    static ProfileSettings.Audio audio => Profile.settings.audio;

    protected override void OnInit()
    {
        m_longPressDetector.OnLongPress += static () =>
        {
            // What is given to somebody who only tries a level out would be gone with it.
            if (!Profile.isLent)
                PopupManager.Show("userSupportInput");
        };
        m_restorePurchasesContainer.SetActive(false);
    }

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        m_targetedAdsToggle.OnValueChanged += OnTargetedAdsChanged;
        CloudSaveManager.OnLogin += Refresh;
        CloudSaveManager.OnDataRestored += Refresh;
        Refresh();
    }

    protected override void OnHide()
    {
        m_targetedAdsToggle.OnValueChanged -= OnTargetedAdsChanged;
        CloudSaveManager.OnLogin -= Refresh;
        CloudSaveManager.OnDataRestored -= Refresh;
    }

    protected override void OnUpdate() => CloseOnEscape();

    protected override void OnButtonClicked(string name)
    {
        switch (name)
        {
            case "MusicButton":
                MusicManager.volume = 1 - audio.musicVolume;
                OnSwitched("music", audio.musicVolume > 0);
                break;
            case "SFXButton":
                SoundEffectManager.volume = 1 - audio.effectsVolume;
                SoundEffectManager.Play("buttonClick");
                OnSwitched("sfx", audio.effectsVolume > 0);
                break;
            case "NotificationsButton":
                general.notifications = !general.notifications;
                OnSwitched("notifications", general.notifications);
                break;
            case "HapticsButton":
                general.haptics = !general.haptics;
                OnSwitched("haptics", general.haptics);
                break;
            case "LanguageButton":
                PopupManager.Show("languageSelection");
                break;
            case "TermsButton":
                AdvertisingManager.showInterstitialOnResume = false;
                Legal.OpenTermsOfService(Legal.country);
                break;
            case "PrivacyButton":
                AdvertisingManager.showInterstitialOnResume = false;
                Legal.OpenPrivacyPolicy(Legal.country);
                break;
            case "SupportButton" when !IsBigSpender():
                HelpshiftManager.ShowFAQ();
                break;
            case "SupportButton" or "SupportVIPButton":
                PopupManager.Show("support");
                break;
            case "InviteFriendsButton":
                PopupManager.Show("inviteFriends");
                break;
            case "AdPreferencesButton":
                AnalyticsManager.ReportEvent("uiInteraction", "UIType", "button", "UIName", name, "UILocation", this.name);
                CMPManager.OpenCMPForm(CMPManager.CMPFormMode.EDIT, static hadForm =>
                {
                    if (!hadForm)
                        MainThreadDispatcher.Invoke(ServerResponse.ShowOops, true);
                });
                break;
            case "DeleteAccountButton":
                PopupManager.Show(OnlineTimeManager.ready ? "deleteAccountWarning" : "deleteAccountConnection");
                break;
            case "SignInButton":
                CloudSaveManager.OnLogin += OnSignInFinished;
                CloudSaveManager.OnLoginFailed += OnSignInFailed;
                BusyOverlay.Show(false);
                CloudSaveManager.SignIn();
                break;
            case "RestorePurchasesButton":
                BusyOverlay.Show(false);
                StoreManager.OnPurchaseRestored += OnPurchaseRestored;
                StoreManager.RestorePurchases(null);
                break;
            case "DebugButton":
                if (DebugMainPopup.unlocked)
                    PopupManager.Show("debug");
                break;
            default:
                Close(false);
                break;
        }
    }

    static bool IsBigSpender()
    {
        var category = Config.GetValue("segmentation.playerCategory", "");
        return category == SegmentationManager.PLAYER_CATEGORIES[SegmentationManager.PlayerCategory.DOLPHIN]
            || category == SegmentationManager.PLAYER_CATEGORIES[SegmentationManager.PlayerCategory.WHALE];
    }

    void Refresh()
    {
        m_versionText.text = $"Ver. {App.version}";
        m_playerIDText.text = $"ID: {AnalyticsManager.userID.ToUpperInvariant()}";
        ShowIcon(m_musicIconOn, m_musicIconOff, audio.musicVolume > 0);
        ShowIcon(m_sfxIconOn, m_sfxIconOff, audio.effectsVolume > 0);
        ShowIcon(m_notificationsIconOn, m_notificationsIconOff, general.notifications);
        ShowIcon(m_hapticsIconOn, m_hapticsIconOff, general.haptics);
        m_hapticsContainer.SetActive(HapticsManager.SupportHaptics);
        m_adPreferencesContainer.SetActive(CMPManager.IsCMPUser);
        m_targetedAdsContainer.SetActive(!CMPManager.IsCMPUser);
        m_targetedAdsToggle.Set(AdvertisingManager.consent == AdvertisingManager.Consent.GRANTED);
        m_signInContainer.SetActive(CloudSaveManager.showGoogleSignInButton);
        m_deleteAccountButton.SetActive(Config.GetValue("deleteAccount.enabled", false));
        m_supportVIPButton.SetActive(VIPManager.isVIP);
        m_supportButton.SetActive(!VIPManager.isVIP);
        m_inviteFriendsContainer.SetActive(InviteFriendsManager.isUnlocked);
        m_debugButton.SetActive(DebugMainPopup.unlocked);
        m_frame.size = m_frame.size with { Y = m_buttonsLayout.rectTransform.size.Y + frameRoom };
    }

    void OnSwitched(string option, bool isOn)
    {
        ReportOption(option, isOn);
        Profile.Save();
        Refresh();
    }

    void OnTargetedAdsChanged(bool isOn)
    {
        if (isOn)
        {
            AdvertisingManager.consent = AdvertisingManager.Consent.GRANTED;
            ReportOption("targetedAds", true);
            return;
        }
        // The player decides there, and may keep them after all.
        PopupManager.Show("targetedAdsRewardedVideo", OnTargetedAdsPopupClosed, "mode", TargetedAdsPopup.Mode.REWARDED_VIDEO);
    }

    void OnTargetedAdsPopupClosed(bool canceled, Dictionary<string, object?>? param)
    {
        if (AdvertisingManager.consent == AdvertisingManager.Consent.DENIED)
            ReportOption("targetedAds", false);
        Refresh();
    }

    void OnSignInFinished()
    {
        CloudSaveManager.OnLogin -= OnSignInFinished;
        CloudSaveManager.OnLoginFailed -= OnSignInFailed;
        BusyOverlay.Hide();
        Refresh();
    }

    /// <summary>Otherwise nothing would come of the tap, not even a word.</summary>
    void OnSignInFailed()
    {
        OnSignInFinished();
        if (CloudSaveManager.isAccountMissing)
            PopupManager.Show("cloudInactivePopup");
        else
            ServerResponse.ShowOops();
    }

    void OnPurchaseRestored(bool success, Dictionary<string, object?>? context)
    {
        StoreManager.OnPurchaseRestored -= OnPurchaseRestored;
        BusyOverlay.Hide();
        Refresh();
    }

    static void ReportOption(string option, bool isOn) => AnalyticsManager.ReportEvent("options", "option", option, "action", isOn ? "on" : "off");

    static void ShowIcon(Graphic iconOn, Graphic iconOff, bool isOn)
    {
        iconOn.sceneObject.SetActive(isOn);
        iconOff.sceneObject.SetActive(!isOn);
    }
}

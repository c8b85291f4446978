using System.Collections.Immutable;

namespace Tumblebox;

/// <summary>What players can set, and the ways to the people and pages behind the game. What isn't built yet has no button.</summary>
public sealed class SettingsPopup : Popup
{
    const int MIN_LAYOUT_BUTTONS = 2;

    /// <summary>The rows at the top keep room for three: what lies below moves up over those that are hidden. By the number of visible rows and two.</summary>
    static readonly ImmutableArray<float> ITEM_SPACING = [0, 0, -470, -314, -158, 0];

    RectTransform m_frame = null!;
    Graphic m_musicIconOn = null!;
    Graphic m_musicIconOff = null!;
    Graphic m_sfxIconOn = null!;
    Graphic m_sfxIconOff = null!;
    Graphic m_notificationsIconOn = null!;
    Graphic m_notificationsIconOff = null!;
    Graphic m_hapticsIconOn = null!;
    Graphic m_hapticsIconOff = null!;
    SceneObject m_notificationsContainer = null!;
    SceneObject m_hapticsContainer = null!;
    SceneObject m_restorePurchasesContainer = null!;
    SceneObject m_signInContainer = null!;
    SceneObject m_supportButton = null!;
    SceneObject m_supportVIPButton = null!;
    SceneObject m_inviteFriendsContainer = null!;
    SceneObject m_deleteAccountButton = null!;
    SceneObject m_debugButton = null!;
    SceneObject m_adPreferencesContainer = null!;
    Stack m_buttonsLayout = null!;
    SceneObject m_targetedAdsContainer = null!;
    ToggleSwitch m_targetedAdsToggle = null!;
    Label m_versionText = null!;
    Label m_playerIDText = null!;
    LongPressDetector m_longPressDetector = null!;

    /// <summary>What the frame has above and below its buttons.</summary>
    public float frameRoom { get; set; }

    protected override Transform animatingElement => m_frame;

    static ProfileSettings.General general => Profile.settings.general;
    static ProfileSettings.Audio audio => Profile.settings.audio;

    protected override void OnInit()
    {
        Utils.BindComponent(ref m_frame, "Frame", transform);
        Utils.BindComponent(ref m_musicIconOn, "MusicIconOn", transform);
        Utils.BindComponent(ref m_musicIconOff, "MusicIconOff", transform);
        Utils.BindComponent(ref m_sfxIconOn, "SFXIconOn", transform);
        Utils.BindComponent(ref m_sfxIconOff, "SFXIconOff", transform);
        Utils.BindComponent(ref m_notificationsIconOn, "NotificationsIconOn", transform);
        Utils.BindComponent(ref m_notificationsIconOff, "NotificationsIconOff", transform);
        Utils.BindComponent(ref m_hapticsIconOn, "HapticsIconOn", transform);
        Utils.BindComponent(ref m_hapticsIconOff, "HapticsIconOff", transform);
        Utils.BindSceneObject(ref m_notificationsContainer, "NotificationsButton", transform);
        Utils.BindSceneObject(ref m_hapticsContainer, "HapticsButton", transform);
        Utils.BindSceneObject(ref m_restorePurchasesContainer, "RestorePurchasesContainer", transform);
        Utils.BindSceneObject(ref m_signInContainer, "SignInContainer", transform);
        Utils.BindSceneObject(ref m_supportButton, "SupportButton", transform);
        Utils.BindSceneObject(ref m_supportVIPButton, "SupportVIPButton", transform);
        Utils.BindSceneObject(ref m_inviteFriendsContainer, "InviteFriendsContainer", transform);
        Utils.BindSceneObject(ref m_deleteAccountButton, "DeleteAccountButton", transform);
        Utils.BindSceneObject(ref m_debugButton, "DebugButton", transform);
        Utils.BindSceneObject(ref m_adPreferencesContainer, "AdPreferencesContainer", transform);
        Utils.BindComponent(ref m_buttonsLayout, "ButtonsContainer", transform);
        Utils.BindSceneObject(ref m_targetedAdsContainer, "TargetedAdsContainer", transform);
        Utils.BindComponent(ref m_targetedAdsToggle, "TargetedAdsToggle", transform);
        Utils.BindComponent(ref m_versionText, "VersionText", transform);
        Utils.BindComponent(ref m_playerIDText, "PlayerIDText", transform);
        Utils.BindComponent(ref m_longPressDetector, "TitleText", transform);
        m_longPressDetector.OnLongPress += static () => PopupManager.Show("userSupportInput");
        m_restorePurchasesContainer.SetActive(false);
    }

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        m_targetedAdsToggle.OnValueChanged += OnTargetedAdsChanged;
        CloudSaveManager.OnLogin += Refresh;
        Refresh();
    }

    protected override void OnHide()
    {
        m_targetedAdsToggle.OnValueChanged -= OnTargetedAdsChanged;
        CloudSaveManager.OnLogin -= Refresh;
    }

    protected override void OnUpdate()
    {
        if (!BusyOverlay.showing)
            CloseOnEscape();
    }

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
                CMPManager.OpenCMPForm(CMPManager.CMPFormMode.EDIT, null);
                break;
            case "DeleteAccountButton":
                PopupManager.Show(OnlineTimeManager.ready ? "deleteAccountWarning" : "deleteAccountConnection");
                break;
            case "SignInButton":
                CloudSaveManager.OnLogin += OnSignInFinished;
                CloudSaveManager.OnLoginFailed += OnSignInFinished;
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
        m_notificationsContainer.SetActive(ManagerBase.IsRunning<LocalNotificationsManager>());
        m_hapticsContainer.SetActive(HapticsManager.SupportHaptics);
        m_adPreferencesContainer.SetActive(ManagerBase.IsRunning<CMPManager>() && CMPManager.IsCMPUser);
        m_targetedAdsContainer.SetActive(ManagerBase.IsRunning<AdvertisingManager>() && !CMPManager.IsCMPUser);
        m_targetedAdsToggle.Set(AdvertisingManager.consent == AdvertisingManager.Consent.GRANTED);
        m_signInContainer.SetActive(ManagerBase.IsRunning<CloudSaveManager>() && CloudSaveManager.showGoogleSignInButton);
        m_deleteAccountButton.SetActive(ManagerBase.IsRunning<ServerManager>() && Config.GetValue("deleteAccount.enabled", false));
        m_supportVIPButton.SetActive(VIPManager.isVIP);
        m_supportButton.SetActive(ManagerBase.IsRunning<HelpshiftManager>() && !VIPManager.isVIP);
        m_inviteFriendsContainer.SetActive(InviteFriendsManager.isUnlocked);
        m_debugButton.SetActive(DebugMainPopup.unlocked);
        ArrangeButtons();
    }

    void ArrangeButtons()
    {
        ReadOnlySpan<SceneObject> rows = [m_restorePurchasesContainer, m_inviteFriendsContainer, m_signInContainer, m_adPreferencesContainer];
        var index = MIN_LAYOUT_BUTTONS;
        foreach (var row in rows)
            index += row.activeSelf ? 1 : 0;
        m_buttonsLayout.spacing = ITEM_SPACING[Math.Min(index, ITEM_SPACING.Length - 1)];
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
        CloudSaveManager.OnLoginFailed -= OnSignInFinished;
        BusyOverlay.Hide();
        Refresh();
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

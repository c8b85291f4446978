namespace Tumblebox;

// The counters and the settings at the top.
public sealed partial class MainScreen
{
    int m_shownLives = -1;

    [Part("LivesCounter/UnlimitedLivesSymbol")] SceneObject m_unlimitedLivesSymbol = null!;
    [Part] Label m_livesCounterText = null!;
    [Part] Label m_livesText = null!;
    [Part("TopBar/Toast")] Toast m_toast = null!;
    [Part("TopBar/ToastText")] Label m_toastText = null!;
    [Part("TopBar")] Animator m_topBarAnimator = null!;
    [Part] CoinCounter m_coinCounter = null!;
    [Part("CoinCounter")] Animator m_coinCounterAnimator = null!;
    [Part("LivesCounter")] Animator m_heartCounterAnimator = null!;
    [Part("CoinCounter/Icon")] Transform m_topBarCoinIcon = null!;
    [Part("LivesCounter/Icon")] Transform m_topBarLivesIcon = null!;
    [Part] SceneObject m_settingsButton = null!;
    [Part("SettingsVIPButton")] SceneObject m_settingsVIPButton = null!;
    [Part("SettingsContainer")] Animator m_settingsAnimator = null!;

    /// <summary>There is something to read, which a popup would cover.</summary>
    public bool isShowingToast => m_toast.playing;

    static TimeSpan unlimitedTimeLeft => Profile.lives.unlimitedEndTime - OnlineTimeManager.utcNow;

    public void RefreshTopBar()
    {
        m_unlimitedLivesSymbol.SetActive(LivesManager.areUnlimited);
        m_livesText.enabled = !LivesManager.areUnlimited;
        if (m_shownLives != Profile.lives.count)
            m_livesText.text = $"{m_shownLives = Profile.lives.count}";
        if (LivesManager.areEnough && !LivesManager.areUnlimited)
            m_livesCounterText.text = StringManager.GetString("livesCounterFullText")!;
    }

    public void ShowToast(string message)
    {
        m_toastText.text = message;
        // A sentence stays on its line. What is over may be more than a line holds.
        m_toastText.wraps = message.Contains('\n');
        m_toast.Animate(0);
        m_toast.Play();
    }

    /// <summary>Special players have a golden one.</summary>
    /// <param name="forced">Whatever moved there stands still.</param>
    public void UpdateSettingsButtons(bool forced = false)
    {
        m_settingsButton.SetActive(!VIPManager.isVIP);
        m_settingsVIPButton.SetActive(VIPManager.isVIP);
        if (forced)
            m_settingsAnimator.Play("SettingsVipNone");
    }

    public void AnimateVIPButtonIn()
    {
        if (m_settingsVIPButton.activeSelf)
            return;
        m_settingsVIPButton.SetActive(true);
        m_settingsAnimator.Play("SettingsVipIn");
    }

    void InitTopBar() => TimeLeft.Show(m_livesCounterText, static () => LivesManager.areUnlimited ? unlimitedTimeLeft : LivesManager.areEnough ? null : LivesManager.timeToNextRecharge, TimeUtils.Form.SHORT);

    void ShowLives()
    {
        if (LivesManager.areEnough)
            ShowToast(StringManager.GetString("livesYourLivesFullText")!);
        else
            PopupManager.Show("getMoreLives", null, "from_level", false);
    }
}

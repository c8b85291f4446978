namespace Tumblebox;

/// <summary>Where the player is between levels.</summary>
[NotRunning]
public sealed class MainScreen : Screen
{
    /// <summary>The pages, from the left.</summary>
    public enum PanelType { STORE, LIVES_BANK, HOME, TEAMS, LEADERBOARDS }

    // What a counter has on its right when there is no button.
    const float COUNTER_MARGIN = 28;
    const float FADE_DURATION = 0.25f;

    Label m_levelText = null!;
    Label m_livesText = null!;
    Label m_livesCounterText = null!;

    public override bool IsInputEnabled() => base.IsInputEnabled() && !Fader.showing;

    public void SetPanel(PanelType panel) { }
    public void ForceLivesPanel() => SetPanel(PanelType.LIVES_BANK);
    public void ForceLivesBankPanel() => SetPanel(PanelType.LIVES_BANK);
    public void ForceTeamsPanel() => SetPanel(PanelType.TEAMS);
    public void Refresh() { }
    public void RefreshTopBar() { }
    public void ShowToast(string message) { }

    /// <summary>Lets what the player was given fly into the counters. False when there is nothing; it calls back in any case.</summary>
    public bool TryToForceFeedbackSequence(Action? endCB = null)
    {
        FeedbackManager.ClearFeedbackList();
        endCB?.Invoke();
        return false;
    }

    /// <summary>Off while coins are on their way to the counter.</summary>
    public void SetCoinCounterAutoUpdate(bool val) { }

    /// <summary>The first coin of a reward has arrived: the counter counts on.</summary>
    public void OnFirstCoinReachedWallet(Reward coinsReward) { }
    public void OnCoinSpark() { }
    public void OnCoinFeedbackOnly() { }
    public void OnHeartSpark() { }
    public void OnPlayButtonSpark() { }
    public void OnPlayButtonFeedbackOnly() { }

    protected override void OnInit()
    {
        Utils.BindComponent(ref m_levelText, "LevelText", transform);
        Utils.BindComponent(ref m_livesText, "LivesText", transform);
        Utils.BindComponent(ref m_livesCounterText, "LivesCounter/Amount", transform);
        Utils.FindSceneObject(transform, "CoinCounter/ButtonPlus")!.Get<Button>()!.AddListener(static () => PopupManager.Show(StorePopup.GetCurrentPopup()));
        HideUnlessRunning<LivesManager>("LivesCounter/ButtonPlus", m_livesCounterText);
    }

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        TextLocalization.Show(m_levelText, "preGamePopupLevelFormat", Profile.progress.level + 1);
        m_livesText.text = $"{Profile.lives.count}";
        TextLocalization.Show(m_livesCounterText, "livesCounterFullText");
        Fader.FadeIn(FADE_DURATION);
    }

    protected override void OnButtonClicked(string name)
    {
        if (!IsInputEnabled())
            return;
        switch (name)
        {
            case "ButtonPlay":
                Fader.FadeOut(FADE_DURATION, static () => ScreenManager.SetScreen("game"));
                break;
            case "SettingsButton":
                PopupManager.Show("settings");
                break;
        }
    }

    protected override void Update()
    {
        if (!Input.IsPressed(Key.ESCAPE) || !IsInputEnabled())
            return;
        Input.Consume(Key.ESCAPE);
        PopupManager.Show("quitConfirmation", OnQuitConfirmationPopupClosed);
    }

    static void OnQuitConfirmationPopupClosed(bool canceled, Dictionary<string, object?>? param)
    {
        if (!canceled)
            App.Quit();
    }

    /// <summary>A counter whose "+" leads nowhere yet is one without it.</summary>
    void HideUnlessRunning<T>(string button, Label amount) where T : ManagerBase
    {
        if (ManagerBase.IsRunning<T>())
            return;
        Utils.FindSceneObject(transform, button)!.SetActive(false);
        amount.rectTransform.offsetMax = amount.rectTransform.offsetMax with { X = -COUNTER_MARGIN };
    }
}

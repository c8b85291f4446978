namespace Tumblebox;

/// <summary>
/// The race itself. What has happened since the player's last visit happens again before their eyes. A won race ends with its treasure, and each ended one
/// leads to the next.
/// </summary>
public sealed class NoLossRaceScreen : Screen
{
    /// <summary>In a race that has just begun, so many at most are late: they are there when the player comes back.</summary>
    const int MAX_HIDEN_BOTS = 2;

    static readonly TimeSpan LATEST = TimeSpan.FromSeconds(30);

    [Part] Label m_infoText = null!;
    [Part] Label m_timerText = null!;
    [Part] Label m_raceLevelText = null!;
    [Part] SceneObject m_infoButton = null!;
    [Part("this")] Animator m_tub = null!;
    [Part("NoLossRaceElement")] NoLossRaceElement[] m_playersElement = null!;
    [Part] RewardOverlay m_rewardOverlayNoLossRace = null!;
    SoundEffect? m_waves;
    bool m_isRaceOver;
    bool m_canClose;

    static ProfileNoLossRace race => Profile.noLossRace;

    /// <summary>Somebody has reached the treasure. Otherwise it stays when the days of the race are over.</summary>
    static bool isTreasureGone => race.finalResults.Exists(static wins => wins >= race.target);

    protected override void OnInit()
    {
        m_rewardOverlayNoLossRace.Init();
        foreach (var element in m_playersElement)
            element.Init(CloseWithAction);
    }

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        NoLossRaceManager.RefreshStatus();
        m_canClose = true;
        Fader.FadeIn(0);
        m_waves = SoundEffectManager.Play("noLossRaceLoop", loop: true);
        m_isRaceOver = NoLossRaceManager.status == NoLossRaceManager.Status.OVER;
        m_infoButton.SetActive(!m_isRaceOver);
        ShowPlayers();
        ShowTexts();
        race.popupEverShown = true;
        Profile.Save();
    }

    protected override void OnHide()
    {
        if (m_waves != null)
            m_waves.Stop();
        m_waves = null;
    }

    protected override void OnButtonClicked(string name)
    {
        if (!IsInputEnabled())
            return;
        if (name == "InfoButton")
            PopupManager.Show("noLossRaceStart");
        else if (name == "CloseButton")
            CloseWithAction();
    }

    protected override void Update()
    {
        ShowEnd();
        if (!Input.IsPressed(Key.ESCAPE) || !IsInputEnabled() || !m_canClose)
            return;
        Input.Consume(Key.ESCAPE);
        OnClick("CloseButton");
    }

    void ShowPlayers()
    {
        NoLossRaceElement.canPlayMoveSound = true;
        var players = NoLossRaceManager.GetPlayers();
        var rewards = NoLossRaceManager.GetRewards(race.tieridx) ?? [];
        var last = race.lastProgressShown;
        for (var i = 0; i < m_playersElement.Length; i++)
        {
            var element = m_playersElement[i];
            element.sceneObject.SetActive(i < players.Length);
            if (i >= players.Length)
                continue;
            element.Show(players[i], i < last.Count ? last[i] : players[i].score, race.target, m_isRaceOver, rewards);
            if (!race.popupEverShown && players[i].rank == 0)
                element.PlayTooltip(isFirst: true);
        }
        race.lastProgressShown = [.. players.Select(static player => player.score)];
        if (last.Count == 0)
            HideLatecomers(players);
        m_tub.Play(isTreasureGone ? "Won" : "Race");
    }

    void HideLatecomers(NoLossRacePlayer[] players)
    {
        if (players.Length == 0 || OnlineTimeManager.utcNow - race.startTime >= LATEST)
            return;
        for (var late = Rng.Range(0, MAX_HIDEN_BOTS + 1); late > 0; late--)
        {
            if (players[^late].rank > 0)
                m_playersElement[players.Length - late].HideElement();
        }
    }

    void ShowTexts()
    {
        m_raceLevelText.text = (race.tieridx + 1).ToString();
        if (m_isRaceOver)
            TextLocalization.Show(m_infoText, race.isUserWin ? "noLossRaceEventScreenWin" : "noLossRaceEventScreenLoss");
        else
            TextLocalization.Show(m_infoText, "noLossRaceEventScreenStart", race.target);
        m_infoText.enabled = m_isRaceOver || NoLossRaceManager.IsRaceActive();
        TimeLeft.Show(m_timerText, static () => NoLossRaceManager.IsRaceActive() ? NoLossRaceManager.timeLeft : null);
        ShowEnd();
    }

    /// <summary>A race can end while the player looks on. How it did is seen on the next visit, to which home leads.</summary>
    void ShowEnd()
    {
        if (NoLossRaceManager.status == NoLossRaceManager.Status.OVER)
            TextLocalization.Show(m_timerText, "noLossRaceEventScreenFinish");
    }

    void CloseWithAction()
    {
        if (!m_canClose)
            return;
        m_canClose = false;
        if (!m_isRaceOver)
        {
            Leave();
            return;
        }
        // Not by the manager's status: the connection may just have gone.
        var hasWon = race.isUserWin;
        // The prize is noted down before the race that it belongs to is forgotten: both are saved together.
        if (hasWon)
            m_rewardOverlayNoLossRace.Animate("no_loss_race", _ => Leave());
        race.shouldShowStartPopup = true;
        NoLossRaceManager.ResetRace(hasWon);
        NoLossRaceManager.RefreshStatus();
        if (!hasWon)
            Leave();
    }

    static void Leave() => Fader.FadeOut(0, static () => ScreenManager.Back());
}

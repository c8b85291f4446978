using System.Collections;

namespace Tumblebox;

/// <summary>
/// Where a tournament stands. Whoever comes after its end sees the trophy first, and the next run begins behind it; what is on the screen stays as it was
/// until the player leaves.
/// </summary>
public abstract class TournamentScreen : EventScreen
{
    const float TUTORIAL_DELAY = 0.5f;

    [Part] TournamentStandings m_standings = null!;
    [Part] SceneObject m_playButton = null!;
    [Part] SceneObject m_continueButton = null!;
    [Part] Label m_timerText = null!;

    /// <summary>Of the run that is on the screen: behind it the next one may have begun.</summary>
    bool m_isEventOver;

    protected abstract Tournament tournament { get; }
    protected abstract RewardOverlay trophyOverlay { get; }

    /// <summary>The trophy's name among the rewards.</summary>
    protected abstract string trophySource { get; }

    /// <summary>What stands in the clock's place after the end.</summary>
    protected abstract string finishedTextID { get; }

    protected override void OnInit()
    {
        trophyOverlay.Init();
        lesson.Init();
    }

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        m_isEventOver = false;
        TimeLeft.Show(m_timerText, () => m_isEventOver || tournament.status != TournamentManager.Status.ACTIVE ? null : tournament.timeRemaining);
    }

    protected override void OnButtonClicked(string name)
    {
        if (!canAct)
            return;
        switch (name)
        {
            case "PlayButton" or "ContinueButton" or "CloseButton":
                Leave(toPlay: name == "PlayButton");
                break;
            case "InfoButton":
                ShowTutorialOverlay();
                break;
            default:
                OnOtherButtonClicked(name);
                break;
        }
    }

    protected virtual void OnOtherButtonClicked(string name) { }

    protected override void OnEscape() => OnClick("CloseButton");

    protected virtual void Leave(bool toPlay) => GoHome(new() { ["ShowPreGamePopup"] = toPlay });

    protected override void Update()
    {
        base.Update();
        // It can end while the player looks on. The trophy waits for the next visit, to which home leads.
        if (!isPlaying && !m_isEventOver && tournament.status == TournamentManager.Status.OVER)
            ShowEnd();
    }

    protected override IEnumerator Arrive()
    {
        // Behind the trophy a new run may begin, for which nothing has been explained yet.
        var isFirstVisit = !tournament.record.showedTutorial;
        RefreshVisual();
        yield return null;
        yield return ShowNews();
        if (tournament.status == TournamentManager.Status.OVER)
        {
            // It may have ended meanwhile.
            if (!m_isEventOver)
                RefreshVisual();
            // Saved with the trophy: nobody gets it twice.
            if (tournament.GetRewardName(tournament.record.finalRank) != null)
                yield return trophyOverlay.Reveal(trophySource, taken: tournament.MoveOn);
            else
                tournament.MoveOn();
        }
        if (!isFirstVisit)
            yield break;
        tournament.record.showedTutorial = true;
        Profile.Save();
        yield return Wait.RealSeconds(TUTORIAL_DELAY);
        ShowTutorialOverlay();
    }

    /// <summary>What has happened since the last visit comes first.</summary>
    protected virtual Wait? ShowNews() => null;

    void RefreshVisual()
    {
        m_standings.Show(tournament.GetPlayers());
        if (tournament.status == TournamentManager.Status.OVER)
            ShowEnd();
        m_playButton.SetActive(!m_isEventOver);
        m_continueButton.SetActive(m_isEventOver);
    }

    void ShowEnd()
    {
        m_isEventOver = true;
        m_timerText.text = StringManager.GetString(finishedTextID) ?? "";
    }
}

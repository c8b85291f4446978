/*
 * Shows one of two containers by the manager's status: PENDING offers the start button, ACTIVE the
 * places, and with another status the component hides itself. Init connects the button and the
 * timer and has to run before either works; OnShow can be repeated and reads status and players
 * anew. The button leads straight to the manager, or first to the nickname popup when the player
 * has no name yet.
 */
namespace Tumblebox;

/// <summary>Before a level: the way into a race, or who is where in the one that runs.</summary>
public sealed class NoLossRaceStartGameInfo : Component
{
    const string START_BUTTON_NAME = "StartButton";

    [Part("StartRaceContainer")] SceneObject m_pendingContainer = null!;
    [Part("CurrentRaceContainer")] SceneObject m_activeContainer = null!;
    [Part] Button m_startButton = null!;
    [Part] Label m_timerText = null!;
    [Part("RankContainer")] NoLossRaceRankElement[] m_playerContainers = null!;

    public void Init()
    {
        m_startButton.AddListener(OnStartButtonClicked);
        TimeLeft.Show(m_timerText, static () => NoLossRaceManager.status == NoLossRaceManager.Status.OFFLINE ? null : NoLossRaceManager.timeLeft);
    }

    /// <param name="canBeShown">No other contest needs the place.</param>
    public void OnShow(bool canBeShown)
    {
        var status = NoLossRaceManager.status;
        m_pendingContainer.SetActive(status == NoLossRaceManager.Status.PENDING);
        m_activeContainer.SetActive(status == NoLossRaceManager.Status.ACTIVE);
        sceneObject.SetActive(canBeShown && (m_pendingContainer.activeSelf || m_activeContainer.activeSelf));
        if (!sceneObject.activeSelf || !m_activeContainer.activeSelf)
            return;
        var players = NoLossRaceManager.GetPlayers();
        // lane is the index in GetPlayers and picks the boat, rank picks the container: the player
        // at index 2 with rank 0 stands in the first container with boat3. Ranks must therefore be
        // distinct and lie within m_playerContainers.
        for (var lane = 0; lane < players.Length; lane++)
            m_playerContainers[players[lane].rank].Show(players[lane], lane);
    }

    void OnStartButtonClicked()
    {
        AnalyticsManager.ReportEvent("uiInteraction", "UIType", "button", "UIName", START_BUTTON_NAME, "UILocation", name);
        if (!ServerManager.IsNullEmptyOrNullText(Profile.server.nickname))
            NoLossRaceManager.TryStartAndShow(fromPreGame: true);
        else
            PopupManager.Show("nickname", static (canceled, _) =>
            {
                if (!canceled && !ServerManager.IsNullEmptyOrNullText(Profile.server.nickname))
                    PopupManager.Show("noLossRaceStart");
            });
    }
}

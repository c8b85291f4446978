namespace Tumblebox;

/// <summary>Without the server's clock an event stands still: here the player can look for it again.</summary>
public abstract class EventOfflinePopup : Popup
{
    public enum State { IDLE, CONNECTING }

    /// <summary>Long enough to see that something was tried.</summary>
    const float CONNECTING_MINIMUM_DISPLAY_DURATION = 2;

    [Part] SceneObject m_bodyContainer = null!;
    [Part] SceneObject m_connectingOverlay = null!;
    State m_state;
    float m_timer;
    bool m_connectionFailed;

    /// <summary>For a tap without a connection: says why nothing opens, and looks for one.</summary>
    /// <param name="open">What the tap was for.</param>
    public static void Explain(Action open, string titleID) => PopupManager.Show("starTournamentOffline", IfWanted(open), "title", titleID);

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        OnlineTimeManager.OnSynchronized += OnConnected;
        OnlineTimeManager.OnSynchronizationFailed += OnConnectionFailed;
        SetState(OnlineTimeManager.isAsking ? State.CONNECTING : State.IDLE);
    }

    protected override void OnHide()
    {
        OnlineTimeManager.OnSynchronized -= OnConnected;
        OnlineTimeManager.OnSynchronizationFailed -= OnConnectionFailed;
    }

    protected override void OnButtonClicked(string name)
    {
        if (name != "ButtonConnect")
        {
            Close(true);
            return;
        }
        SetState(State.CONNECTING);
        OnlineTimeManager.Retry();
    }

    protected override void OnUpdate()
    {
        m_timer += Time.unscaledDelta;
        if (CloseOnEscape() || m_state != State.CONNECTING || m_timer < CONNECTING_MINIMUM_DISPLAY_DURATION)
            return;
        if (OnlineTimeManager.ready)
            Close(false);
        else if (m_connectionFailed)
            SetState(State.IDLE);
    }

    /// <summary>The clock looks for a connection by itself, too.</summary>
    void OnConnected()
    {
        if (m_state == State.IDLE)
            SetState(State.CONNECTING);
    }

    void OnConnectionFailed() => m_connectionFailed = true;

    void SetState(State state)
    {
        (m_state, m_timer, m_connectionFailed) = (state, 0, false);
        m_bodyContainer.SetActive(state == State.IDLE);
        m_connectingOverlay.SetActive(state == State.CONNECTING);
    }
}

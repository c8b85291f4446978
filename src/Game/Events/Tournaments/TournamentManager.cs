namespace Tumblebox;

/// <summary>Keeps a <see cref="Tournament"/> going.</summary>
public abstract class TournamentManager : ManagerBase
{
    public enum Status
    {
        LOCKED,

        /// <summary>It runs, but is too far gone to join.</summary>
        FORCE_LOCKED,
        NO_EVENT_AVAILABLE,
        ACTIVE,

        /// <summary>The player has taken part, and the result waits to be seen.</summary>
        OVER,
        OFFLINE,
    }

    public readonly record struct TimingData(DateTime startTime, DateTime endTime);

    protected abstract Tournament current { get; }

    public override void Init()
    {
        current.Init();
        Level.OnVictory += current.OnVictory;
        CloudSaveManager.OnDataRestored += current.RefreshStatus;
        m_initialized = true;
    }

    protected override void Follow() => current.Update();
}

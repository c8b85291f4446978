namespace Tumblebox;

/// <summary>Keeps a <see cref="TeamContest"/> going.</summary>
public abstract class TeamEventManager : ManagerBase
{
    public enum Status
    {
        LOCKED,
        ACTIVE,

        /// <summary>It is over, and something of it waits for the player.</summary>
        COLLECTABLE,

        /// <summary>Nothing to gather and nothing to take.</summary>
        ENDED,

        /// <summary>The player is in no team, or nothing has been heard of it yet.</summary>
        ON_HOLD,
        OFFLINE,
    }

    protected abstract TeamContest current { get; }

    /// <summary>How the events stand, for whoever is in a team. Chest and battle take turns, and one answer tells which it is.</summary>
    /// <param name="forceWaitForData">Nothing is shown of them until the answer is there.</param>
    public static void AskServer(bool forceWaitForData)
    {
        if (TeamsManager.teamId == 0)
            return;
        if (!TeamBattleManager.isUnlocked)
        {
            TeamChestManager.TeamChestStatus(null, forceWaitForData);
            return;
        }
        TeamChestManager.contest.NoteQuestion(forceWaitForData);
        TeamBattleManager.TeamBattleStatus(null, forceWaitForData, forceUpdateTeamChest: true);
    }

    public override void Init()
    {
        current.Init();
        m_initialized = true;
    }

    protected override void Follow() => current.Update();
}

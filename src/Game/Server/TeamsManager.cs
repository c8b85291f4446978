namespace Tumblebox;

/// <summary>The team that the player belongs to.</summary>
[NotRunning]
public sealed class TeamsManager : ManagerBase
{
    public static event Action OnJoined { add { } remove { } }
    public static event Action OnLeaved { add { } remove { } }
    public static event Action<int> OnUpdateHelpsAmountAvailable { add { } remove { } }

    /// <summary>0 without a team.</summary>
    public static int teamId => 0;
    public static ReadTeamResponse myTeamDetails => new();
    public static bool isUnlocked => false;
    public static int requestedLivesFromTeamValue { get; set; }

    public override void Init() { }

    public static void TryToUnlock() { }
    public static bool CanAskForLives() => false;
    public static bool HandlePopup() => false;
    public static bool IsGoingToShowPopup() => false;
    public static bool HandleNoLivesNoTeamPopup() => false;
    public static bool IsGoingToShowNoLivesNoTeamPopup() => false;
}

namespace Tumblebox;

/// <summary>The team that the player belongs to.</summary>
[NotRunning]
public sealed class TeamsManager : ManagerBase
{
    public static event Action OnJoined { add { } remove { } }
    public static event Action OnLeaved { add { } remove { } }
    public static event Action<int> OnUpdateHelpsAmountAvailable { add { } remove { } }

    /// <summary>0 without a team.</summary>
    public static int teamId { get; set; }

    /// <summary>Who the player is to the teams; 0 until the server has said it.</summary>
    public static int userLightId { get; set; }

    /// <summary>The chat is to be read in the next frame.</summary>
    public static bool forceChatReadCall { get; set; }
    public static ReadTeamResponse myTeamDetails => new();
    public static bool isUnlocked => false;
    public static int requestedLivesFromTeamValue { get; set; }

    public override void Init() { }

    public static void TryToUnlock() { }

    /// <param name="teamId">0: the player's own.</param>
    public static void ReadTeam(Action? callback, int teamId) { }
    public static bool CanAskForLives() => false;
    public static bool HandlePopup() => false;
    public static bool IsGoingToShowPopup() => false;
    public static bool HandleNoLivesNoTeamPopup() => false;
    public static bool IsGoingToShowNoLivesNoTeamPopup() => false;
}

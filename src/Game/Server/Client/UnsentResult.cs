namespace Tumblebox;

/// <summary>Keys, swords or things for all that the player has won, and the server hasn't taken yet.</summary>
public sealed class UnsentResult
{
    [Saved] public int amount { get; set; }
    [Saved] public bool isChest { get; set; }
    [Saved] public bool isBattle { get; set; }
    [Saved] public bool isCommunity { get; set; }

    /// <summary>Of the event that it is for.</summary>
    [Saved] public DateTime endTime { get; set; }

    /// <summary>In which it was won: another one has nothing of it.</summary>
    [Saved] public int teamId { get; set; }

    /// <summary>It would still count.</summary>
    public bool isWanted => amount > 0 && OnlineTimeManager.utcNow < endTime && (isCommunity || teamId == TeamsManager.teamId);
}

namespace Tumblebox;

/// <summary>Takes the game's reports somewhere. Put it on or below the object of <see cref="AnalyticsManager"/>.</summary>
public abstract class AnalyticsLoggerBase : Component
{
    public virtual void Init(string userID, string sessionID) { }

    /// <summary>The game is being left.</summary>
    public virtual void Terminate() { }

    /// <param name="timestamp">UTC.</param>
    public abstract void ReportEvent(string userID, string sessionID, DateTime timestamp, string eventID, Dictionary<string, object?>? parameters);

    public virtual void ReportTransaction(string userID, string sessionID, DateTime timestamp, string eventID, string spentType, string spentName,
        int spentAmount, string receivedType, string receivedName, int receivedAmount, Dictionary<string, object?>? parameters) { }
}

namespace Tumblebox;

/// <summary>Dresses the game up for the season.</summary>
[NotRunning]
public sealed class SeasonalEventManager : ManagerBase
{
    public static event Action<SeasonalEventProperties> OnStarted { add { } remove { } }
    public static event Action<SeasonalEventProperties> OnEnded { add { } remove { } }

    /// <summary>Null out of season.</summary>
    public static SeasonalEventProperties? current => null;
    public static IReadOnlyDictionary<string, SeasonalEventProperties> events => new Dictionary<string, SeasonalEventProperties>();

    public static TimeSpan timeRemaining => TimeSpan.Zero;

    public override void Init() { }

    public static bool IsEventActive() => false;
    public static bool IsSaleActive() => false;
    public static bool HandleSalePopup() => false;
    public static bool IsGoingToShowPopup() => false;
    public static void Refresh() { }
}

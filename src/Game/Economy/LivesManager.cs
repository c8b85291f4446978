namespace Tumblebox;

/// <summary>A lost level costs a life; lives come back with time.</summary>
[NotRunning]
public sealed class LivesManager : ManagerBase
{
    public static event Action OnVoucherAmountChanged { add { } remove { } }

    public static int maxLivesRechargeCap => ProfileLives.FULL;
    public static TimeSpan timeToNextRecharge => TimeSpan.Zero;
    public static bool isUsedUnlimitedLives => false;

    public override void Init() { }

    public static bool TryToTakeOneLife() => true;

    /// <summary>The life that the last level cost: it was won, or never began.</summary>
    public static void GiveLifeBack() { }
}

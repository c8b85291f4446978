namespace Tumblebox;

/// <summary>Asks the phone how old its owner is.</summary>
[NotRunning]
public sealed class AgeSignalsManager : ManagerBase
{
    public static event Action<AgeSignalsResultData> OnAgeSignalsReceived { add { } remove { } }

    public override void Init() { }
    public static void RequestAgeSignals() { }
    public static void cheatSetAgeSignals(AgeSignalsResultData result) { }
}

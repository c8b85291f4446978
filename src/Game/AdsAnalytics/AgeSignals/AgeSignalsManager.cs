namespace Tumblebox;

/// <summary>Asks the phone how old its owner is.</summary>
[NotRunning]
public sealed class AgeSignalsManager : ManagerBase
{
    public override void Init() { }
}

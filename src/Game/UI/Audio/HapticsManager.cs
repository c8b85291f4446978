namespace Tumblebox;

/// <summary>Would make a phone tremble.</summary>
[NotRunning]
public sealed class HapticsManager : ManagerBase
{
    public override void Init() { }
}

namespace Tumblebox;

/// <summary>The catalogue of toys.</summary>
[NotRunning]
public sealed class ItemManager : ManagerBase
{
    public override void Init() { }
}

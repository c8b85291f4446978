namespace Tumblebox;

/// <summary>The catalogue of board shapes.</summary>
[NotRunning]
public sealed class ShapeManager : ManagerBase
{
    public override void Init() { }
}

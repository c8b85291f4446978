namespace Tumblebox;

/// <summary>The catalogue of levels.</summary>
[NotRunning]
public sealed class LevelManager : ManagerBase
{
    public override void Init() { }
}

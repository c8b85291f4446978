namespace Tumblebox;

/// <summary>How the race stands, before a level.</summary>
[NotRunning]
public sealed class NoLossRaceStartGameInfo : Component
{
    public void Init() { }
    public void OnShow(bool canBeShown) { }
}

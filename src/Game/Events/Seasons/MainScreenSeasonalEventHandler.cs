namespace Tumblebox;

/// <summary>Dresses home's level counter and play button for the season.</summary>
[NotRunning]
public sealed class MainScreenSeasonalEventHandler : Component
{
    public void Init() { }
    public void Refresh() { }
}

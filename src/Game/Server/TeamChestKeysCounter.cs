namespace Tumblebox;

/// <summary>How many keys for the team's chest were found in the running level.</summary>
[NotRunning]
public sealed class TeamChestKeysCounter : Component
{
    public void Init() { }
    public void Refresh() { }
    public void OnLevelStarted() { }
    public void OnKeysBarSpark() { }
}

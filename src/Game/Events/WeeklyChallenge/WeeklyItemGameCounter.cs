namespace Tumblebox;

/// <summary>How many of the week's toys were found in the running level.</summary>
[NotRunning]
public sealed class WeeklyItemGameCounter : Component
{
    public void Init() { }
    public void Refresh() { }
    public void OnLevelStarted() { }
}

namespace Tumblebox;

/// <summary>Puts seconds back on the clock.</summary>
[NotRunning]
public sealed class ExtraTime : Component
{
    public void Init(Level level) { }
    public void Reset() { }
    public void Activate(float timeToAdd, float delay) { }
}

namespace Tumblebox;

/// <summary>How many pearls were found in the running level.</summary>
[NotRunning]
public sealed class PearlCounter : Component
{
    public void Init(Level level) { }
    public void Refresh() { }
}

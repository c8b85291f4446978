namespace Tumblebox;

/// <summary>How much paint was found in the running level.</summary>
[NotRunning]
public sealed class DecorationCounter : Component
{
    public void Init() { }
    public void Refresh() { }
}

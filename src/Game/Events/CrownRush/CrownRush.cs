namespace Tumblebox;

/// <summary>Drops the crown's gifts onto the heap.</summary>
[NotRunning]
public sealed class CrownRush : Component
{
    public void Init(Board board) { }
    public void Reset() { }
    public void Activate(float delay) { }
}

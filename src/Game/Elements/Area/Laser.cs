namespace Tumblebox;

/// <summary>Cuts through the heap from side to side.</summary>
[NotRunning]
public sealed class Laser : Component
{
    public void Init(Board board, Goals goals) { }
    public void Reset() { }
    public void Activate() { }
}

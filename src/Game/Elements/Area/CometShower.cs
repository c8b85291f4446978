namespace Tumblebox;

/// <summary>Comets come down all over the heap.</summary>
[NotRunning]
public sealed class CometShower : Component
{
    public void Init(Board board, Goals goals) { }
    public void Reset() { }
    public void Activate() { }
}

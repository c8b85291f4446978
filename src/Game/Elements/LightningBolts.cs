namespace Tumblebox;

/// <summary>Strikes down things that nobody asks for.</summary>
[NotRunning]
public sealed class LightningBolts : Component
{
    public void Init(Board board, Goals goals) { }
    public void Reset() { }
    public void Activate(int count, float delay) { }
}

namespace Tumblebox;

/// <summary>Makes something that is asked for larger.</summary>
[NotRunning]
public sealed class Enlarger : Component
{
    public void Init(Board board, Goals goals) { }
    public void Reset() { }
    public void Activate() { }
}

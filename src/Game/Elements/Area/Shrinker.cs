namespace Tumblebox;

/// <summary>Makes a few things smaller that nobody asks for.</summary>
[NotRunning]
public sealed class Shrinker : Component
{
    public void Init(Board board, Goals goals) { }
    public void Reset() { }
    public void Activate() { }
}

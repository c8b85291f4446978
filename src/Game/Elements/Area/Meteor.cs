namespace Tumblebox;

/// <summary>Strikes somewhere in the heap.</summary>
[NotRunning]
public sealed class Meteor : Component
{
    public void Init(Board board, Goals goals) { }
    public void Reset() { }
    public void Activate() { }
}

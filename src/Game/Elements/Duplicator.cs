namespace Tumblebox;

/// <summary>Doubles items of the heap from time to time.</summary>
[NotRunning]
public sealed class Duplicator : Component
{
    public void Init(Board board) { }
}

namespace Tumblebox;

/// <summary>Makes the duplicators of the heap take turns.</summary>
[NotRunning]
public sealed class Duplicators : Component
{
    public void Init(Board board) { }
    public void Reset() { }
}

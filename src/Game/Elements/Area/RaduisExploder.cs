namespace Tumblebox;

/// <summary>Blows away what lies around a point.</summary>
[NotRunning]
public abstract class RaduisExploder : Component
{
    public void Init(Board board, Goals goals) { }
    public void Reset() { }
}

namespace Tumblebox;

/// <summary>Charges the shuffle at once.</summary>
[NotRunning]
public sealed class ChargedFan : Component
{
    public void Init(Shuffle shuffle) { }
    public void Reset() { }
    public void Activate(float delay) { }
}

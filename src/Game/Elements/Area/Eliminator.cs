namespace Tumblebox;

/// <summary>Removes every item of a kind when one of them is collected.</summary>
[NotRunning]
public sealed class Eliminator : Component
{
    public static void AddModifierEffect(Transform target) { }

    public void Init(Board board) { }
    public void Reset() { }
    public void Activate(Item eliminator) { }
}

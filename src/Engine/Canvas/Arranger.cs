namespace Tumblebox.Engine;

/// <summary>Places the children of its rectangle. Runs when they are looked at, not when they change.</summary>
public abstract class Arranger : Component
{
    public void MarkChanged() { }

    protected internal abstract void Arrange();
}

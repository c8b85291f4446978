namespace Tumblebox;

/// <summary>Sets off every stick of dynamite in the heap.</summary>
[NotRunning]
public sealed class DynamitesDetonator : RaduisExploder
{
    public void Activate() { }
}

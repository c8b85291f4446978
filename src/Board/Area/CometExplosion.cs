namespace Tumblebox;

/// <summary>The end of a falling comet: its clip calls it at the moment of impact.</summary>
public sealed class CometExplosion : RaduisExploder
{
    public void Explode() => Explode(transform.position, CometShower.RADIUS);
}

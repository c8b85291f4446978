namespace Tumblebox;

/// <summary>The end of a falling meteor: its clip calls it at the moment of impact.</summary>
public sealed class MeteorExplosion : RaduisExploder
{
    public void Explode() => Explode(transform.position, Meteor.RADIUS);
}

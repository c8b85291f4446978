namespace Tumblebox;

public sealed class PearlCounter : LevelCounter
{
    protected override int count => level.pearlsCollected;
}

namespace Tumblebox;

public sealed class PearlCounter : LevelCounter
{
    Level m_level = null!;

    protected override int count => m_level.pearlsCollected;

    public void Init(Level level)
    {
        m_level = level;
        Refresh();
    }
}

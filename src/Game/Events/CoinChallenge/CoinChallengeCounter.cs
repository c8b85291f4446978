namespace Tumblebox;

public sealed class CoinChallengeCounter : LevelCounter
{
    Level m_level = null!;

    protected override int count => m_level.stats.coinsCollected;

    public void Init(Level level)
    {
        m_level = level;
        Refresh();
    }
}

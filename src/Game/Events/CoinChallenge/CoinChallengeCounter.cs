namespace Tumblebox;

public sealed class CoinChallengeCounter : LevelCounter
{
    protected override int count => level.stats.coinsCollected;
}

namespace Tumblebox;

public sealed class DecorationCounter : LevelCounter
{
    protected override int count => DecorationEventManager.currencyCollectCount;
}

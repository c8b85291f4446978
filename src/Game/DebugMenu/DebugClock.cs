namespace Tumblebox;

/// <summary>Lets the server's clock run on from another time. An earlier jump is forgotten.</summary>
static class DebugClock
{
    public static void JumpTo(DateTime utc)
    {
        OnlineTimeManager.offset = default;
        OnlineTimeManager.offset = utc - OnlineTimeManager.utcNow;
    }

    public static void JumpToLocal(DateTime time)
    {
        OnlineTimeManager.offset = default;
        OnlineTimeManager.offset = time - OnlineTimeManager.now;
    }
}

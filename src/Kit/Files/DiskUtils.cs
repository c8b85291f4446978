namespace Tumblebox;

public static class DiskUtils
{
    /// <summary>How much the player's folder can still take; -1, which is never enough, when nobody knows.</summary>
    public static long GetAvailableBytes()
    {
        try
        {
            return Device.freeBytes;
        }
        catch (Exception error)
        {
            Log.Warning($"StatFs failed, returning -1. {error.Message}");
            return -1;
        }
    }
}

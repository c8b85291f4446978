namespace Tumblebox.Services;

/// <summary>Room for one advertisement of a format: it is asked for, comes, is shown and makes room for the next.</summary>
sealed class AdSlot(int format, string unitID, double revenue)
{
    public readonly int format = format;
    public readonly string unitID = unitID;

    /// <summary>Dollars for each time that it is seen.</summary>
    public readonly double revenue = revenue;

    // Asked for by any thread.
    public volatile bool isLoading;
    public volatile bool isReady;
    public volatile bool isShowing;

    public string requestID = "";
    public string entryPoint = "";
}

/*
 * Shows the game's UTC and local time and whether they rest on the server or the device, and lets
 * the offset be edited straight on OnlineTimeManager, which can also be told to retry.
 */
namespace Tumblebox;

/// <summary>Travels in time.</summary>
public sealed class DebugTimePopup : DebugPopupBase
{
    public override string title => "Server Time";

    public override void CreateControls(Transform parent)
    {
        DebugLabelControl.Create(parent, "Time Source", static () => OnlineTimeManager.ready ? "Server" : "Device", true, false);
        DebugLabelControl.Create(parent, "UTC", static () => Format(OnlineTimeManager.utcNow), false, false);
        DebugLabelControl.Create(parent, "Local", static () => Format(OnlineTimeManager.now), false, true);
        DebugSpacerControl.Create(parent);
        DebugTimeSpanControl.Create(parent, "Offset", static () => OnlineTimeManager.offset, static offset => OnlineTimeManager.offset = offset);
        DebugSpacerControl.Create(parent);
        DebugServiceControl.Create(parent, "Time Service", "time");
        DebugButtonControl.Create(parent, "Ask Again", OnlineTimeManager.Retry, true, true);
    }

    /// <summary>
    /// Hours run from 00 to 23, so five past five in the afternoon reads 17:05:00.
    /// </summary>
    static string Format(DateTime time) => time.ToString("yyyy-MM-dd, HH:mm:ss");
}

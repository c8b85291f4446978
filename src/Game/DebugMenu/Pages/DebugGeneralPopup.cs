/*
 * Shows facts about the device, the build, the last link and the player's sessions, and switches
 * two overlays on and off. CreateControls looks up the game screen and fills the rows; most labels
 * get a finished text and so show the state at that moment, while the switches ask their getters.
 * The meter and the game screen are kept in static fields, which the switches' static handlers
 * share.
 */
using System.Reflection;
using System.Runtime.InteropServices;

namespace Tumblebox;

/// <summary>What the game runs on, and since when.</summary>
public sealed class DebugGeneralPopup : DebugPopupBase
{
    const string METER_PATH = "Templates/UI/Debug/FPSMeter";

    /// <summary>Stays when the menu is closed.</summary>
    static SceneObject? m_meter;
    /// <summary>
    /// Looked up again by each CreateControls; null when the scene has no game screen, and the
    /// debug info switch then counts as off.
    /// </summary>
    static GameScreen? m_gameScreen;

    public override string title => "General";
    public override IReadOnlyCollection<string> keywords =>
        ["fps", "app id", "engine version", "device", "os", "memory", "resolution", "safe area", "language", "link", "sessions"];

    static bool showsMeter => m_meter != null && m_meter.activeSelf;
    static bool showsDebugInfo => m_gameScreen != null && m_gameScreen.showDebug;

    public override void CreateControls(Transform parent)
    {
        // Inactive objects are searched too, so a hidden game screen is also found.
        m_gameScreen = Scene.Find<GameScreen>(inactive: true);
        DebugToggleSwitchControl.Create(parent, "FPS Meter", static () => showsMeter, ShowMeter, true, false);
        DebugToggleSwitchControl.Create(parent, "Show Debug Info", static () => showsDebugInfo, ShowDebugInfo, static () => m_gameScreen != null, false, true);
        DebugSpacerControl.Create(parent);
        DebugServiceControl.Create(parent, "Network", "network");
        DebugSpacerControl.Create(parent);
        DebugLabelControl.Create(parent, "App ID", Assembly.GetEntryAssembly()?.GetName().Name ?? "-", true, false);
        DebugLabelControl.Create(parent, "Engine Version", typeof(App).Assembly.GetName().Version!.ToString(3), false, false);
        DebugLabelControl.Create(parent, "Debug Build", "False", false, true);
        DebugSpacerControl.Create(parent);
        DebugLabelControl.Create(parent, "Device", $"{RuntimeInformation.OSArchitecture}, {Environment.ProcessorCount} cores", true, false);
        DebugLabelControl.Create(parent, "OS", RuntimeInformation.OSDescription, false, false);
        // The shift by 20 bits divides by 1,048,576, so 8,589,934,592 bytes become 8192 MB. It is
        // the memory available to the garbage collector, not what the game uses.
        DebugLabelControl.Create(parent, "Memory", $"{GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20:n0} MB", false, false);
        DebugLabelControl.Create(parent, "Resolution", $"{Display.pixels.X} x {Display.pixels.Y}", false, false);
        DebugLabelControl.Create(parent, "Safe Area", $"0 - {Display.pixels.Y}", false, false);
        DebugLabelControl.Create(parent, "Language", App.language, false, false);
        DebugLabelControl.Create(parent, "Country Code", AnalyticsManager.countryCode ?? "", false, true);
        DebugSpacerControl.Create(parent);
        DebugLabelControl.Create(parent, "Link", FormatLink(DeepLinkManager.url), true, true);
        DebugSpacerControl.Create(parent);
        var meta = Profile.meta;
        DebugLabelControl.Create(parent, "Sessions", meta.sessions.ToString(), true, false);
        DebugLabelControl.Create(parent, "Created", DebugLabelControl.FormatDate(meta.createdTimestamp), false, false);
        DebugLabelControl.Create(parent, "Start", DebugLabelControl.FormatDate(meta.currentSessionStart), false, false);
        DebugLabelControl.Create(parent, "Start (prev.)", DebugLabelControl.FormatDate(meta.previousSessionStart), false, false);
        DebugLabelControl.Create(parent, "End (prev.)", DebugLabelControl.FormatDate(meta.previousSessionEnd), false, true);
    }

    /// <summary>
    /// Null and empty links become a dash. Only the https scheme is cut out; a link with another
    /// scheme is shown whole.
    /// </summary>
    public static string FormatLink(string? link) => string.IsNullOrEmpty(link) ? "-" : link.Replace("https://", "");

    static void ShowMeter(bool isOn)
    {
        // Created when the switch is first used and then only shown or hidden, so that reopening
        // this page finds the same meter instead of adding a second one.
        if (m_meter == null)
            m_meter = ResourcesManager.Load<Template>(METER_PATH)!.Create();
        m_meter.SetActive(isOn);
    }

    static void ShowDebugInfo(bool isOn)
    {
        if (m_gameScreen != null)
            m_gameScreen.showDebug = isOn;
    }
}

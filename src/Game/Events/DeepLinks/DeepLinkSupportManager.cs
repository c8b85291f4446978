namespace Tumblebox;

/// <summary>Support sends codes by links. The player need not type them.</summary>
public sealed class DeepLinkSupportManager : ManagerBase
{
    const string MARK = "support=";

    static bool m_popupShown;

    public static DeepLinkSupportManager instance => Current<DeepLinkSupportManager>();

    /// <summary>Empty without one.</summary>
    public static string code { get => field ?? ""; private set; }

    public override void Init()
    {
        ProcessLink(DeepLinkManager.url);
        DeepLinkManager.OnLinkReceived += ProcessLink;
    }

    public static bool IsGoingToShowPopup() => !m_popupShown && code.Length > 0;

    public static bool HandlePopup()
    {
        if (!IsGoingToShowPopup())
            return false;
        m_popupShown = true;
        return true;
    }

    void ProcessLink(string link)
    {
        m_popupShown = false;
        var mark = link.LastIndexOf(MARK, StringComparison.Ordinal);
        code = mark < 0 ? "" : link[(mark + MARK.Length)..];
    }
}

namespace Tumblebox;

[NotRunning]
public sealed class ProfileVIP() : ProfileEntry("vip")
{
    public DateTime lastShownTime { get; set; }
    public bool popupShown { get; set; }
    public bool autoSupportMessageSent { get; set; }
}

namespace Tumblebox;

[NotRunning]
public sealed class ProfileCloudSave() : ProfileEntry("cloudSave")
{
    public DateTime lastInactivePopupShown { get; set; }
}

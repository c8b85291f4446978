namespace Tumblebox;

public sealed class ProfileCloudSave() : ProfileEntry("cloudSave")
{
    /// <summary>By the device's clock.</summary>
    [Saved] public DateTime lastInactivePopupShown { get; set; }
    [Saved] public bool lastWritingFailed { get; set; }
}

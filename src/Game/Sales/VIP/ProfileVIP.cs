namespace Tumblebox;

public sealed class ProfileVIP() : ProfileEntry("vip")
{
    [Saved] public bool popupShown { get; set; }

    /// <summary>Special as long as the feature is on.</summary>
    [Saved] public bool isVIPUser { get; set; }

    /// <summary>By the device's clock.</summary>
    [Saved] public DateTime lastShownTime { get; set; }

    /// <summary>The player has written, and isn't invited any more.</summary>
    [Saved] public bool autoSupportMessageSent { get; set; }
}

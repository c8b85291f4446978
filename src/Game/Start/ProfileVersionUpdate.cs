namespace Tumblebox;

/// <summary>What was last heard about the running version.</summary>
public sealed class ProfileVersionUpdate() : ProfileEntry("versionUpdate")
{
    /// <summary>By the device's clock, like <see cref="messageShownTime"/>.</summary>
    [Saved] public DateTime checkTime { get; set; }
    public VersionUpdateManager.Action result { get; set; }

    /// <summary>The same in the words of the makers' own list.</summary>
    [Saved("result")] public string resultText
    {
        get => $"{result}".ToLowerInvariant().Replace('_', '-');
        set => result = VersionUpdateManager.ParseAction(value);
    }

    /// <summary>For which that was found.</summary>
    [Saved] public string version { get; set; } = "";
    [Saved] public DateTime messageShownTime { get; set; }
}

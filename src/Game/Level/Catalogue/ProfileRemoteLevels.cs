namespace Tumblebox;

/// <summary>The bundle of levels that was downloaded.</summary>
public sealed class ProfileRemoteLevels() : ProfileEntry("remoteLevels")
{
    /// <summary>Where it came from.</summary>
    [Saved] public string url { get; set; } = "";
    [Saved] public DateTime downloadDate { get; set; }
}

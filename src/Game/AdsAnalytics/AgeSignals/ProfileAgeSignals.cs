namespace Tumblebox;

/// <summary>How old the phone takes its owner to be.</summary>
public sealed class ProfileAgeSignals() : ProfileEntry("ageSignals")
{
    public const int NOBODY_KNOWS = 9999;

    [Saved] public AgeSignalsVerificationStatus status { get; set; }
    [Saved] public int ageLower { get; set; }
    [Saved] public int ageUpper { get; set; }

    public override void Reset() => (status, ageLower, ageUpper) = (AgeSignalsVerificationStatus.UNKNOWN, NOBODY_KNOWS, NOBODY_KNOWS);

    /// <summary>The status as the phone's own number.</summary>
    public override JsonNode Save(DateTime timestamp)
    {
        var json = base.Save(timestamp);
        json["status"] = (int)status;
        return json;
    }
}

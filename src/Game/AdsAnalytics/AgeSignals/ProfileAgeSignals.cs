namespace Tumblebox;

[NotRunning]
public sealed class ProfileAgeSignals() : ProfileEntry("ageSignals")
{
    public AgeSignalsVerificationStatus status => AgeSignalsVerificationStatus.UNKNOWN;
    public int ageLower => 0;
    public int ageUpper => 0;
}

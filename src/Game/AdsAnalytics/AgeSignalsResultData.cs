namespace Tumblebox;

/// <summary>How old the phone takes its owner to be.</summary>
public readonly record struct AgeSignalsResultData(AgeSignalsVerificationStatus userStatus, int ageLower, int ageUpper);

namespace Tumblebox;

/// <param name="ageUpper">-1 when there is no limit.</param>
public readonly record struct AgeSignalsResultData(AgeSignalsVerificationStatus userStatus, int ageLower, int ageUpper);

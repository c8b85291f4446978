namespace Tumblebox;

/// <summary>What the phone's owner, or a parent, has said about the age.</summary>
public enum AgeSignalsVerificationStatus { VERIFIED, SUPERVISED, SUPERVISED_APPROVAL_PENDING, SUPERVISED_APPROVAL_DENIED, UNKNOWN, NOT_APPLICABLE }

namespace Tumblebox;

public enum AgeSignalsVerificationStatus
{
    VERIFIED,

    /// <summary>Somebody grown up looks after the account.</summary>
    SUPERVISED,
    SUPERVISED_APPROVAL_PENDING,
    SUPERVISED_APPROVAL_DENIED,
    UNKNOWN,
    NOT_APPLICABLE,
}

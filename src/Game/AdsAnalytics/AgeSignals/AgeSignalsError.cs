namespace Tumblebox;

public readonly record struct AgeSignalsError(AgeSignalsErrorCode errorCode, string message);

namespace Tumblebox;

/// <summary>Notes at each start how old the phone takes its owner to be. Nothing in the game depends on it.</summary>
public sealed class AgeSignalsManager : ManagerBase
{
    /// <summary>Only when something has changed.</summary>
    public static event Action<AgeSignalsResultData>? OnAgeSignalsReceived;

    public static AgeSignalsManager instance => Current<AgeSignalsManager>();

    public override void Init()
    {
        m_initialized = true;
        RequestAgeSignals();
    }

    public static void RequestAgeSignals() => AgeSignalsHandler.Request(OnAgeSignalsSuccess, OnAgeSignalsError);

    /// <summary>For testers. The status is for the phone to decide.</summary>
    public static void cheatSetAgeSignals(AgeSignalsResultData result) =>
        AgeSignalsHandler.RequestFake(result.ageLower, result.ageUpper, OnAgeSignalsSuccess, OnAgeSignalsError);

    static void OnAgeSignalsSuccess(AgeSignalsResultData result)
    {
        var known = Profile.ageSignals;
        if (result == new AgeSignalsResultData(known.status, known.ageLower, known.ageUpper))
            return;
        (known.status, known.ageLower, known.ageUpper) = (result.userStatus, result.ageLower, result.ageUpper);
        Profile.Save();
        Report("success", result.userStatus.ToString(), result.ageLower, result.ageUpper);
        Events.Raise(OnAgeSignalsReceived, result);
    }

    static void OnAgeSignalsError(AgeSignalsError error) =>
        Report("fail", $"{error.errorCode} - {error.message}", ProfileAgeSignals.NOBODY_KNOWS, ProfileAgeSignals.NOBODY_KNOWS);

    static void Report(string action, string status, int ageLower, int ageUpper) => AnalyticsManager.ReportEvent("ageGate",
        new() { ["action"] = action, ["ageGateStatus"] = status, ["ageGateLower"] = ageLower, ["ageGateUpper"] = ageUpper });
}

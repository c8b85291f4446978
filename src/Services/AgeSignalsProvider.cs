namespace Tumblebox.Services;

/// <summary>Knows how old the phone takes its owner to be. A desktop has no idea, unless the tester's file says so: "age".</summary>
public static class AgeSignalsProvider
{
    const string SERVICE = "ageSignals";
    const int ADULT = 18;
    const int NOBODY_KNOWS = 9999;
    const int NETWORK_ERROR = -3;

    enum Status { VERIFIED, SUPERVISED, UNKNOWN = 4 }

    public static void RequestAgeSignals(IAgeSignalsCallback callback) => Answer(callback, ServiceSettings.age is > 0 and var age
        ? Describe(age >= ADULT ? Status.VERIFIED : Status.SUPERVISED, age, age)
        : Describe(Status.UNKNOWN, NOBODY_KNOWS, NOBODY_KNOWS));

    /// <summary>Pretends.</summary>
    public static void RequestFakeAgeSignals(int ageLower, int ageUpper, IAgeSignalsCallback callback) =>
        Answer(callback, Describe(ageLower >= ADULT ? Status.VERIFIED : Status.SUPERVISED, ageLower, ageUpper));

    static void Answer(IAgeSignalsCallback callback, string result) => Courier.Ask(SERVICE, hasSucceeded =>
    {
        if (hasSucceeded)
            callback.OnSuccess(result);
        else
            callback.OnError(NETWORK_ERROR, "The service can't be reached.");
    });

    static string Describe(Status status, int ageLower, int ageUpper)
    {
        var result = JsonNode.NewObject();
        result["userStatus"] = (int)status;
        result["ageLower"] = ageLower;
        result["ageUpper"] = ageUpper;
        return result.ToString();
    }
}

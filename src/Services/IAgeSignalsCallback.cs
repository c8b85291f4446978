namespace Tumblebox.Services;

/// <summary>Hears once, on another thread, how old the phone takes its owner to be.</summary>
public interface IAgeSignalsCallback
{
    /// <param name="jsonResult">{"userStatus": 0, "ageLower": 18, "ageUpper": -1}</param>
    void OnSuccess(string jsonResult);
    void OnError(int errorCode, string message);
}

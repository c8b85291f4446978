using System.Text.Json;

namespace Tumblebox;

/// <summary>Asks the phone how old its owner is, and answers on the main thread.</summary>
public static class AgeSignalsHandler
{
    public static void Request(Action<AgeSignalsResultData> onSuccess, Action<AgeSignalsError> onError) =>
        AgeSignalsProvider.RequestAgeSignals(new AgeSignalsCallbackProxy(onSuccess, onError));

    /// <summary>For testers: the phone pretends.</summary>
    public static void RequestFake(int ageLower, int ageUpper, Action<AgeSignalsResultData> onSuccess, Action<AgeSignalsError> onError) =>
        AgeSignalsProvider.RequestFakeAgeSignals(ageLower, ageUpper, new AgeSignalsCallbackProxy(onSuccess, onError));

    sealed class AgeSignalsCallbackProxy(Action<AgeSignalsResultData> onSuccessAction, Action<AgeSignalsError> onErrorAction) : IAgeSignalsCallback
    {
        public void OnSuccess(string jsonResult)
        {
            try
            {
                var json = JsonNode.Parse(jsonResult);
                var result = new AgeSignalsResultData((AgeSignalsVerificationStatus)json["userStatus"].asInt, json["ageLower"].asInt, json["ageUpper"].asInt);
                MainThreadDispatcher.Invoke(() => onSuccessAction(result), true);
            }
            catch (JsonException error)
            {
                OnError((int)AgeSignalsErrorCode.INTERNAL_ERROR, $"JSON parsing failed: {error.Message}");
            }
        }

        public void OnError(int errorCode, string message) =>
            MainThreadDispatcher.Invoke(() => onErrorAction(new((AgeSignalsErrorCode)errorCode, message)), true);
    }
}

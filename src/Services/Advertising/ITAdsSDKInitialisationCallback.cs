namespace Tumblebox.Services;

/// <summary>Hears whether the advertising network could be started, on another thread.</summary>
public interface ITAdsSDKInitialisationCallback
{
    void OnInitialisationCompleted();
    void OnInitialisationFailed(string error);
}

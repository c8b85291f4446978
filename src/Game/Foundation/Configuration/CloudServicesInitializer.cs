using System.Collections;

namespace Tumblebox;

/// <summary>Opens the makers' cloud services, then tells those who use them.</summary>
public sealed class CloudServicesInitializer : Component
{
    const string ENVIRONMENT = "production";

    protected override void Start() => StartRoutine(Initialize());

    static IEnumerator Initialize()
    {
        CloudSuite.externalUserID = AnalyticsManager.userID;
        var opening = CloudSuite.Initialize(ENVIRONMENT);
        yield return opening;
        if (!opening.hasSucceeded)
            yield break;
        if (CloudRemoteConfig.instance != null)
            CloudRemoteConfig.instance.Init();
        if (CloudAnalytics.instance != null)
            CloudAnalytics.instance.Init();
        PushNotifications.Init();
    }
}

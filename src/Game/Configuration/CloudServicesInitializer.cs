using System.Collections;

namespace Tumblebox;

/// <summary>Opens the makers' cloud services, then tells those who use them.</summary>
public sealed class CloudServicesInitializer : Component
{
    const string ENVIRONMENT = "production";

    /// <summary>In seconds. Whoever begins without a network gets today's offers and events once it is back.</summary>
    internal const float RETRY_INTERVAL = 30;

    protected override void Wake() => sceneObject.survivesScenes = true;

    protected override void Start() => StartRoutine(Initialize());

    static IEnumerator Initialize()
    {
        CloudSuite.externalUserID = AnalyticsManager.userID;
        while (true)
        {
            var opening = CloudSuite.Initialize(ENVIRONMENT);
            yield return opening;
            if (opening.hasSucceeded)
                break;
            yield return Wait.RealSeconds(RETRY_INTERVAL);
        }
        if (CloudAnalytics.instance != null)
            CloudAnalytics.instance.Init();
        if (CloudRemoteConfig.instance != null)
            CloudRemoteConfig.instance.Init();
        PushNotifications.Init();
    }
}

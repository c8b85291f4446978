using System.Collections;

namespace Tumblebox;

/// <summary>Things to load that didn't come with the game. For now there are none.</summary>
[NotRunning]
public sealed class RemoteAssetsManager : Component
{
    /// <summary>0 to 1.</summary>
    public static float requiredDownloadProgress => 1;

    /// <summary>Something that the game can't start without is still on its way.</summary>
    public static bool isDownloadingRequired => false;

    public static void Init() { }
    public static void DownloadRequired() { }
    public static T? Load<T>(string path) where T : class => null;

    /// <summary>Steps for a routine.</summary>
    public static IEnumerator LoadAsync<T>(string path, Action<T?> callback, float timeout) where T : class
    {
        callback(null);
        yield break;
    }
}

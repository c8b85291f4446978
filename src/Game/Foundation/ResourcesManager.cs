namespace Tumblebox;

/// <summary>The one way to things by their path: what came with the game first, then what was downloaded.</summary>
public sealed class ResourcesManager : Component
{
    public static void Init() => RemoteAssetsManager.Init();

    /// <summary>Null when neither has it.</summary>
    public static T? Load<T>(string path) where T : class => Resources.Load<T>(path) is { } builtIn ? builtIn : RemoteAssetsManager.Load<T>(path);
}

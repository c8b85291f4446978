namespace Tumblebox;

/// <summary>Hears on the main thread whether the advertising network could be started.</summary>
public interface IConfiguratorListener
{
    void OnTadsInitialized(bool isInitialized, string? error);
}

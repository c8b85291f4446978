namespace Tumblebox.Services;

/// <summary>Hears from <see cref="SupportDesk"/>, never on the game's own thread.</summary>
public interface ISupportListener
{
    void OnEvent(string eventName, IReadOnlyDictionary<string, object>? data);

    void OnAuthenticationFailed();
}

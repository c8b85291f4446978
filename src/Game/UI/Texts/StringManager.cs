namespace Tumblebox;

/// <summary>The game's texts in the player's language.</summary>
[NotRunning]
public sealed class StringManager : ManagerBase
{
    public static event Action<string> OnLanguageChanged { add { } remove { } }

    public override void Init() { }

    /// <summary>Null for a text that is in no table.</summary>
    public static string? GetString(string id) => null;
    public static string? FormatString(string id, params object?[] args) => null;
}

namespace Tumblebox;

/// <summary>What screens, popups and panels have in common: they hear of their buttons by name and are shown with named values.</summary>
public abstract class View : Component
{
    /// <summary>When it is made, at the latest when it is first shown.</summary>
    public enum CreationMode { ON_INIT, ON_INIT_OR_LEVEL_UNLOADED, ON_LEVEL_LOADED, ON_LEVEL_UNLOADED, ON_SHOW }

    public enum DestructionMode { ON_QUIT, ON_LEVEL_LOADED, ON_LEVEL_UNLOADED, ON_HIDE }

    /// <summary>Seconds. Views are gone at once, so that the game goes on; the eye may follow.</summary>
    protected internal const float DISSOLVE_DURATION = 0.14f;

    /// <summary>The default for a value that was not given; a value of another type is an error.</summary>
    public static T GetParam<T>(Dictionary<string, object?>? param, string key, T defaultValue = default!) =>
        param != null && !string.IsNullOrEmpty(key) && param.TryGetValue(key, out var value) ? (T)value! : defaultValue;

    /// <summary>Null without a key.</summary>
    public static Dictionary<string, object?>? ToParams(string? key, object? value) =>
        string.IsNullOrEmpty(key) ? null : new() { [key] = value };

    /// <summary>Every button below tells its name when it is clicked, inactive ones too.</summary>
    public virtual void RegisterButtons(Action<string> buttonHandler)
    {
        foreach (var button in GetAllInChildren<Button>(inactive: true))
            RegisterButton(button, button.name, buttonHandler);
    }

    protected static void RegisterButton(Button button, string name, Action<string> buttonHandler) => button.AddListener(() => buttonHandler(name));
}

namespace Tumblebox;

/// <summary>What a service around the game is up to today. Until the game ends, for this machine plays them all.</summary>
static class DebugServiceControl
{
    public static void Create(Transform parent, string title, string service) => Create(parent, title, service, () => ServiceSettings.GetCondition(service));

    /// <typeparam name="T">What can be said of it.</typeparam>
    public static void Create<T>(Transform parent, string title, string service, Func<T> getValue) where T : struct, Enum
    {
        var choices = Enum.GetValues<T>();
        DebugRadioButtonsControl.Create(parent, title, [.. choices.Select(static choice => DebugNames.Of(choice))], [.. choices.Cast<object>()],
            () => getValue(), choice => ServiceSettings.Set(service, (T)choice));
    }
}

namespace Tumblebox;

/// <summary>What a service around the game is up to today. Until the game ends, for this machine plays them all.</summary>
static class DebugServiceControl
{
    public static void Create(Transform parent, string title, string service) => Create(parent, title, service, () => ServiceSettings.GetCondition(service));

    /// <typeparam name="T">What can be said of it.</typeparam>
    /// <param name="fixedAtStart">What would change nothing any more.</param>
    public static void Create<T>(Transform parent, string title, string service, Func<T> getValue, params T[] fixedAtStart) where T : struct, Enum
    {
        T[] choices = [.. Enum.GetValues<T>().Except(fixedAtStart)];
        DebugRadioButtonsControl.Create(parent, title, [.. choices.Select(static choice => DebugNames.Of(choice))], [.. choices.Cast<object>()],
            () => getValue(), choice => ServiceSettings.Set(service, (T)choice));
    }
}

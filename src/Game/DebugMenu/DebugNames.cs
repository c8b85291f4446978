namespace Tumblebox;

/// <summary>How the testers' menu writes names.</summary>
static class DebugNames
{
    /// <summary>GROUP_1 becomes Group 1.</summary>
    public static string Of<T>(T choice) where T : struct, Enum => Of($"{choice}".ToLowerInvariant());

    /// <summary>remove_ads becomes Remove Ads.</summary>
    public static string Of(string id) => Utils.ToTitleCase(id.Replace('_', ' '));

    /// <summary>"3 Items Purchased", or "1 Item Purchased".</summary>
    public static string Count(int count, string thing, string state) => $"{count} {thing}{(count == 1 ? "" : "s")} {state}";
}

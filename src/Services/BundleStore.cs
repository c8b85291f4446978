namespace Tumblebox.Services;

/// <summary>Things to download after the game itself. There are none.</summary>
public static class BundleStore
{
    public static IReadOnlyList<string> labels => [];
}

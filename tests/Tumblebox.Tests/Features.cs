namespace Tumblebox.Tests;

static class Features
{
    /// <summary>For tests of what lies below them: events greet the player in their own.</summary>
    public static void SwitchOff()
    {
        foreach (var key in Config.rawEntries.Keys.Where(static key => key.EndsWith(".enabled", StringComparison.Ordinal)).ToArray())
            Config.SetRawEntry(key, false);
    }
}

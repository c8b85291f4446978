namespace Tumblebox.Tests;

static class Features
{
    /// <summary>For tests of what lies below them: events greet the player in their own.</summary>
    /// <param name="spared">The only one that stays on.</param>
    public static void SwitchOff(string spared = "")
    {
        foreach (var key in Config.rawEntries.Keys.Where(key => key.EndsWith(".enabled", StringComparison.Ordinal) && key != $"{spared}.enabled").ToArray())
            Config.SetRawEntry(key, false);
    }
}

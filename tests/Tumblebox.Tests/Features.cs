namespace Tumblebox.Tests;

static class Features
{
    /// <summary>For tests of what lies below them: events greet the player in their own.</summary>
    /// <param name="spared">The only one that stays on.</param>
    public static void SwitchOff(string spared = "")
    {
        // The files are read anew when the player turns out to be of another kind.
        Config.OnLoaded += Apply;
        Apply();

        void Apply()
        {
            foreach (var key in Config.rawEntries.Keys.Where(key => key.EndsWith(".enabled", StringComparison.Ordinal) && key != $"{spared}.enabled").ToArray())
                Config.SetRawEntry(key, false);
            // Teams have no switch of their own.
            if (spared != "teams")
                Config.SetRawEntry("teams.minimumLevel", int.MaxValue);
        }
    }
}

/*
 * Tests two kinds of shipped data that have nothing to do with each other. The first test loads
 * the base configuration and then each segment's overlay, and demands that an overlay only sets
 * known keys, to a new value. The second runs texts through the word list of Censorship in a
 * chosen language and compares the verdict with the expected one.
 */
namespace Tumblebox.Tests;

/// <summary>The tables as they come with the game.</summary>
public class ShippedDataTests
{
    const string SEGMENTS = "JSON/Config/Android/Segments";

    [Fact]
    public void OverlaysOnlyChangeWhatTheBaseConfigurationHas()
    {
        Assert.True(Config.Load(Config.DEFAULT_PATH, false));
        // The entries are copied into a dictionary of their own, because rawEntries is read again
        // after each overlay is loaded.
        var known = Config.rawEntries.ToDictionary(entry => entry.Key, entry => entry.Value);
        // The ending leaves out the first letter, so that both "enabled" and "Enabled" match.
        foreach (var (key, value) in known.Where(entry => entry.Key.EndsWith("nabled", StringComparison.Ordinal)))
            Assert.True(value.isBoolean, $"{key} is a switch: the number 0 would switch it on.");

        // Skip(1) leaves out the first name of the enum, so that segment needs no overlay file.
        // Each other name needs one, as do the skill groups 1 to 5.
        var overlays = Enum.GetNames<SegmentationManager.SourceSegment>().Skip(1).Select(name => $"{SEGMENTS}/Source/{name}.json")
            .Concat(Enumerable.Range(1, 5).Select(group => $"{SEGMENTS}/Skill/Group{group}.json"));
        foreach (var path in overlays)
        {
            Assert.True(Config.Load(path, false), path);
            Assert.NotEmpty(Config.rawEntries);
            foreach (var (key, value) in Config.rawEntries)
            {
                // The key has to be known, and a number may only replace a number; if the key is
                // unknown, the comparison isn't reached.
                Assert.True(known.TryGetValue(key, out var before) && before.isNumber == value.isNumber, $"{path} sets {key}, which the base has not.");
                // Compared as text, so an overlay that repeats the base value fails.
                Assert.True(before.ToString() != value.ToString(), $"{path} sets {key} to what it is anyway.");
            }
        }
    }

    /// <summary>
    /// Each row holds a text, whether it may pass, and the language, which is English if not given.
    /// "Herz Ass" stands here twice: it is refused in English and allowed in German.
    /// </summary>
    [Theory]
    [InlineData("what the f.u.c.k", false)]
    [InlineData("Sh1t happens", false)]
    [InlineData("s h i t", false)]
    [InlineData("you WANKER", false)]
    [InlineData("you wankers!", false)]
    [InlineData("Assassins of Scunthorpe", true)]
    [InlineData("Classic cocktail passion in Essex", true)]
    [InlineData("This hits it, nice hit", true)]
    [InlineData("I bit charlie, night grass", true)]
    [InlineData("Bug hunters country club", true)]
    [InlineData("Herz Ass", false)]
    [InlineData("Herz Ass", true, "de")]
    [InlineData("ты хуйло", false, "ru")]
    [InlineData("Ну ты и ПИЗДЕЦ", false)]
    [InlineData("Хулиганы не употребляют хлеб, подстрахуй команду", true)]
    [InlineData("Педагог, ребята, херувим, требовать, потребляй", true)]
    [InlineData("Забанили небанального пирата", true)]
    [InlineData("SİKTİR git", false)]
    [InlineData("Orospular", false)]
    [InlineData("Piknik, sıkıntı, götürmek, amca, yarak mı yaprak", false)]
    [InlineData("Piknik, sıkıntı, götürmek, amca, yaprak", true)]
    public void TheWordListSparesHarmlessNames(string text, bool isValid, string language = "en")
    {
        // The order matters: the filter is handed no language of its own, so the strings are set
        // up and the language loaded before the filter loads its words.
        new HeadlessHost().Start();
        new SceneObject("Strings").Add<StringManager>().Init();
        StringManager.LoadLanguage(language);
        var filter = new Censorship();
        filter.Load();
        Assert.Equal(isValid, filter.IsValidText(text));
    }
}

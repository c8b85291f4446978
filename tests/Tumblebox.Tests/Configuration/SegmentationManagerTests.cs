using static Tumblebox.SegmentationManager;

namespace Tumblebox.Tests;

public sealed class SegmentationManagerTests : IDisposable
{
    const string CONFIG = """
        {
          "price": 1,
          "segmentation": { "skill": {
            "phase1": {
              "durationTrackingMinimumLevel": 2, "durationTrackingMaximumLevel": 3,
              "durationThresholdGroup5": 300, "durationThresholdGroup4": 400, "durationThresholdGroup3": 500, "durationThresholdGroup2": 600
            },
            "phase2": { "durationTrackingMinimumLevel": 5, "durationTrackingMaximumLevel": 6, "durationThresholdIncrease": 0.3, "durationThresholdDecrease": 0.8 }
          } }
        }
        """;

    readonly TestFolders m_folders = new();
    readonly HeadlessHost m_host = new();

    public SegmentationManagerTests() => m_host.Start(() =>
    {
        Folders.assets = m_folders.PathOf("assets");
        m_folders.WriteAsset(Config.DEFAULT_PATH, CONFIG);
        m_folders.WriteAsset("JSON/Config/Android/Segments/Source/PAY.json", """{"price":2,"gift":2}""");
        m_folders.WriteAsset("JSON/Config/Android/Segments/Skill/Group3.json", """{"price":3}""");
        Config.Load(Config.DEFAULT_PATH, true);
    });

    public void Dispose() => m_folders.Dispose();

    [Theory]
    [InlineData("", "", SourceSegment.UNKNOWN)]
    [InlineData("", "de", SourceSegment.ORG)]
    [InlineData("", "in", SourceSegment.TOR)]
    [InlineData(" PAY ", "", SourceSegment.ROI)]
    [InlineData("cpb", "", SourceSegment.ROI)]
    [InlineData("x_cpb_y", "in", SourceSegment.CPB)]
    [InlineData("x_roi_cpi_y", "", SourceSegment.CPI)]
    [InlineData("summer", "", SourceSegment.ORG)]
    public void CampaignAndCountryTellHowAPlayerCame(string campaign, string country, SourceSegment expected)
    {
        OnCountryFound(country.ToUpperInvariant());
        HandleAttribution($$"""{"media_source":"somebody","campaign":"{{campaign}}"}""");
        Assert.Equal((expected, "somebody"), (Profile.segmentation.sourceSegment, Profile.segmentation.originChannel));
    }

    [Fact]
    public void SegmentsLayTheirValuesOverTheConfiguration()
    {
        var changes = new List<SkillSegment>();
        OnSkillSegmentChanged += changes.Add;
        OnPurchaseComplete(true, new("pass", [new(Payout.Kind.ITEM, "vip", 1)]), null);
        OnPurchaseComplete(false, new("coins", []), null);
        Assert.Equal((0, 1), (Profile.segmentation.totalPurchaseCount, Config.GetValue("price", 0)));
        OnPurchaseComplete(true, new("coins", []), null);
        Assert.Equal((SourceSegment.PAY, 2), (Profile.segmentation.sourceSegment, Config.GetValue("price", 0)));
        SetSkillSegment(SkillSegment.GROUP_3, overrideMetrics: true);
        SetSkillSegment(SkillSegment.GROUP_3, overrideMetrics: true);
        Assert.Equal((3, 2, 499f), (Config.GetValue("price", 0), Config.GetValue("gift", 0), Profile.segmentation.initialLevelsDuration));
        Assert.Equal([SkillSegment.GROUP_3], changes);

        // A returning player has both layers from the start.
        Config.Load(Config.DEFAULT_PATH, false);
        new SceneObject("Segmentation").Add<SegmentationManager>().Init();
        Assert.Equal((3, 2), (Config.GetValue("price", 0), Config.GetValue("gift", 0)));
    }

    [Fact]
    public void SkillFollowsFromTheTimeThatLevelsTake()
    {
        var level = new SceneObject("Level").Add<Level>();
        level.stats = new(level.sceneObject.Add<Board>(), level.sceneObject.Add<Cannons>());
        level.duration = 100;
        level.timeRemaining = 90;
        level.stats.totalDuration = 225.25f;
        for (level.index = 0; level.index < 4; level.index++)
            OnLevelVictory(level);
        Assert.Equal((450.5f, SkillSegment.GROUP_3), (Profile.segmentation.initialLevelsDuration, Profile.segmentation.skillSegment));
        for (; level.index < 8; level.index++)
            OnLevelVictory(level);
        Assert.Equal(SkillSegment.GROUP_4, Profile.segmentation.skillSegment);
        Assert.Equal(0.1f, Profile.segmentation.performanceAverage, 0.001f);
    }

    [Theory]
    [InlineData("Habit-3 ", HabitSegment.HABIT_3)]
    [InlineData("habit6", HabitSegment.UNKNOWN)]
    public void HabitsComeFromTheConfiguration(string text, HabitSegment expected)
    {
        Profile.segmentation.habitSegment = HabitSegment.HABIT_1;
        new SceneObject("Segmentation").Add<SegmentationManager>().Init();
        Config.SetValue("segmentation.playerHabit", text);
        Assert.Equal(expected, Profile.segmentation.habitSegment);
    }
}

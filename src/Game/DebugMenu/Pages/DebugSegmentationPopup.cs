/*
 * Shows which segments the player is in and lets each be overridden, along with the measurements
 * kept for the skill segment. CreateControls builds three toggle groups through the local Add and
 * keeps them in fields, and Update refreshes them from the profile. Update uses those fields
 * without a null check, so CreateControls has to run first.
 */
namespace Tumblebox;

/// <summary>What kind of player the game takes one for, and by what.</summary>
public sealed class DebugSegmentationPopup : DebugPopupBase
{
    /// <summary>
    /// Start of two configuration keys; MaximumLevel or MinimumLevel is appended to it below.
    /// </summary>
    const string TRACKED_LEVELS = "segmentation.skill.phase2.durationTracking";

    DebugToggleGroupControl m_sourceSegmentToggleGroup = null!;
    DebugToggleGroupControl m_skillSegmentToggleGroup = null!;
    DebugToggleGroupControl m_habitSegmentToggleGroup = null!;

    public override string title => "Segmentation";
    public override IReadOnlyCollection<string> keywords => ["skill segment", "source segment", "habit segment", "cpi", "cpe", "cpb", "pay", "org", "roi", "net", "tor"];

    static ProfileSegmentation profile => Profile.segmentation;

    /// <summary>They can change behind the page's back.</summary>
    public override void Update()
    {
        m_sourceSegmentToggleGroup.Refresh();
        m_skillSegmentToggleGroup.Refresh();
        m_habitSegmentToggleGroup.Refresh();
    }

    public override void CreateControls(Transform parent)
    {
        DebugButtonControl.Create(parent, "Reset", SegmentationManager.Reset, true, true);
        // Source and skill go through SegmentationManager, while the habit segment further down is
        // written straight to the profile.
        m_sourceSegmentToggleGroup = Add<SegmentationManager.SourceSegment>("Source Segment", static () => profile.sourceSegment, SegmentationManager.SetSourceSegment);
        m_skillSegmentToggleGroup = Add<SegmentationManager.SkillSegment>("Skill Segment", static () => profile.skillSegment, static segment => SegmentationManager.SetSkillSegment(segment, true));
        AddHeader("Skill Phase 1");
        // The slider reaches twice the configured threshold, so both sides of it can be tried: a
        // threshold of 100 gives a range from 0 to 200. The fallback of 0 leaves no range at all.
        DebugFloatSliderControl.Create(parent, "Duration", static () => profile.initialLevelsDuration, static value => profile.initialLevelsDuration = value,
            0, 2 * Config.GetValue("segmentation.skill.phase1.durationThresholdGroup2", 0f), false, true);
        AddHeader("Skill Phase 2");
        // The upper end is the distance between the two configured levels: with 30 and 10 the
        // count goes up to 20.
        DebugIntSliderControl.Create(parent, "Count", static () => profile.performanceLevelCount, static value => profile.performanceLevelCount = value,
            0, Config.GetValue(TRACKED_LEVELS + "MaximumLevel", 0) - Config.GetValue(TRACKED_LEVELS + "MinimumLevel", 0), 1, false, false);
        DebugFloatSliderControl.Create(parent, "Average", static () => profile.performanceAverage, static value => profile.performanceAverage = value, 0, 0.99f, false, true);
        m_habitSegmentToggleGroup = Add<SegmentationManager.HabitSegment>("Habit Segment", static () => profile.habitSegment, static segment => profile.habitSegment = segment);

        void AddHeader(string title)
        {
            DebugSpacerControl.Create(parent);
            DebugLabelControl.Create(parent, title, DebugLabelControl.Style.HEADER, true, false);
        }

        DebugToggleGroupControl Add<T>(string title, Func<T> getValue, Action<T> setValue) where T : struct, Enum
        {
            AddHeader(title);
            var segments = Enum.GetValues<T>();
            // Names and values come from the same array in the same order, so they pair up by
            // index. The values are boxed, and the setter casts back to T, so it must be handed
            // one of these very values.
            return DebugToggleGroupControl.Create(parent, [.. segments.Select(GetName)], [.. segments.Cast<object>()], () => getValue(), segment => setValue((T)segment!), false, true);
        }
    }

    /// <summary>Campaigns are known by their three letters.</summary>
    static string GetName<T>(T segment) where T : struct, Enum => $"{segment}" is { Length: 3 } letters ? letters : DebugNames.Of(segment);
}

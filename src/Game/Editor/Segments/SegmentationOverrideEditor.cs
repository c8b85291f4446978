/*
 * One row that edits a single override: for which platform, source and skill group it holds, and
 * what percentage of level time, goal items and board items applies. Create builds the row from an
 * entry and wires its controls to the owner's callbacks; Save reads the controls back into a new
 * entry. The answers of the three popups meet in Take, while the sliders report through the
 * listener added in Connect. Sliders work in percent and entries in multipliers, so Connect
 * multiplies by 100 and Save divides by it.
 */
namespace Tumblebox;

/// <summary>By how much time, goals and heap differ for some players.</summary>
public sealed class SegmentationOverrideEditor : Component
{
    public const int SLIDER_MIN_VALUE = 25;
    const string TEMPLATE_PATH = "Templates/UI/LevelEditor/SegmentationOverrideEditor";
    const int SLIDER_MAX_VALUE = 250;

    static readonly Color32 TEXT_ACTIVE_COLOR = new(210, 210, 212);
    static readonly Color32 TEXT_INACTIVE_COLOR = new(99, 99, 102);

    /// <summary>By value.</summary>
    static readonly string[] PLATFORM_NAMES = ["All Platforms", "Android", "iOS"];
    /// <summary>
    /// ShowNames takes the enum's value as the index, so a new source or skill group needs its name
    /// at the matching place, or showing it throws.
    /// </summary>
    static readonly string[] SOURCE_NAMES = ["All Sources", "CPI", "CPE", "CPB", "NET", "ROI", "ORG", "TOR", "PAY"];
    static readonly string[] SKILL_NAMES = ["All Skills", "Skill Group 1", "Skill Group 2", "Skill Group 3", "Skill Group 4", "Skill Group 5"];

    Action m_valueChangeCallback = null!;
    [Part] Slider m_durationSlider = null!;
    [Part] Slider m_goalItemsSlider = null!;
    [Part] Slider m_boardItemsSlider = null!;
    [Part] Label m_durationText = null!;
    [Part] Label m_goalItemsText = null!;
    [Part] Label m_boardItemsText = null!;
    [Part] Button m_removeButton = null!;
    [Part] Button m_platformButton = null!;
    [Part] Label m_platformText = null!;
    [Part] Button m_sourceButton = null!;
    [Part] Label m_sourceText = null!;
    [Part] Button m_skillButton = null!;
    [Part] Label m_skillText = null!;
    [Part] Button m_skillRadioButton = null!;
    [Part("SkillRadioButton/Text")] Label m_skillRadioText = null!;

    /// <summary>
    /// Setting one of these three neither updates the names shown nor tells the owner; Take does
    /// both.
    /// </summary>
    public SegmentationOverrides.Platform platform { get; set; }
    public SegmentationManager.SourceSegment sourceSegment { get; set; }
    public SegmentationManager.SkillSegment skillSegment { get; set; }

    // In percent.
    public float duration => m_durationSlider.value;
    public float goalItems => m_goalItemsSlider.value;
    public float boardItems => m_boardItemsSlider.value;

    public static SegmentationOverrideEditor Create(Transform parent, SegmentationOverrideProperties entry, Action valueChangeCallback,
        Action<SegmentationOverrideEditor> selectedCallback, Action<SegmentationOverrideEditor> removeCallback)
    {
        var row = ResourcesManager.Load<Template>(TEMPLATE_PATH)!.Create(parent).Get<SegmentationOverrideEditor>()!;
        row.name = nameof(SegmentationOverrideEditor);
        row.m_valueChangeCallback = valueChangeCallback;
        (row.platform, row.sourceSegment, row.skillSegment) = (entry.platform, entry.sourceSegment, entry.skillSegment);
        // The row only passes on the wish to be removed or selected: the owner keeps the list,
        // destroys the row and switches the player's group.
        row.m_removeButton.AddListener(() => removeCallback(row));
        row.m_skillRadioButton.AddListener(() => selectedCallback(row));
        // The current value is read at the click, not when the row is made, so the popup opens
        // with the latest choice. The same goes for the two below.
        row.m_platformButton.AddListener(() => PopupManager.Show("levelEditorSelectPlatform", row.OnPlatformPopupClosed, "platform", row.platform));
        row.m_sourceButton.AddListener(() => PopupManager.Show("levelEditorSelectSourceSegment", row.OnSourcePopupClosed, "source", row.sourceSegment));
        row.m_skillButton.AddListener(() => PopupManager.Show("levelEditorSelectSkillSegment", row.OnSkillPopupClosed, "skill", row.skillSegment));
        row.Connect(row.m_durationSlider, row.m_durationText, entry.levelTimeMultiplier, "Level time");
        row.Connect(row.m_goalItemsSlider, row.m_goalItemsText, entry.goalItemsMultiplier, "Goal items");
        row.Connect(row.m_boardItemsSlider, row.m_boardItemsText, entry.boardItemsMultiplier, "Board items");
        row.ShowNames();
        return row;
    }

    /// <summary>
    /// A slider at 150 is saved as 1.5.
    /// </summary>
    public SegmentationOverrideProperties Save() => new(platform, sourceSegment, skillSegment, duration / 100, goalItems / 100, boardItems / 100);

    /// <summary>
    /// The group the player already belongs to can't be selected again. Create doesn't call this,
    /// and nothing here listens for a change of the player's group, so the owner has to call it
    /// after adding rows and after each change.
    /// </summary>
    public void Refresh() => m_skillRadioButton.interactable = skillSegment != Profile.segmentation.skillSegment;

    void Connect(Slider slider, Label text, float multiplier, string name)
    {
        (slider.min, slider.max, slider.wholeNumbers) = (SLIDER_MIN_VALUE, SLIDER_MAX_VALUE, true);
        var percent = multiplier * 100;
        if (percent is < SLIDER_MIN_VALUE or > SLIDER_MAX_VALUE)
            Log.Warning($"Segmentation Override editor: {name} multiplier is out of the UI's range ({multiplier})");
        // Filling a row isn't a change by the user, so it stays silent. A multiplier of 3 means
        // 300 percent: it is warned about, shown as 250, and saved as 2.5 from then on.
        slider.SetSilently(Math.Clamp(percent, SLIDER_MIN_VALUE, SLIDER_MAX_VALUE));
        // The listener is only added below, so the text needs its first value from here.
        ShowPercent();
        slider.OnChanged += _ =>
        {
            ShowPercent();
            m_valueChangeCallback();
        };

        void ShowPercent()
        {
            text.text = $"{slider.value:0.##}%";
            // 100 percent leaves the level as it is, which the inactive colour shows.
            text.color = Maths.Approximately(slider.value, 100) ? TEXT_INACTIVE_COLOR : TEXT_ACTIVE_COLOR;
        }
    }

    /// <summary>
    /// Each of the three handlers replaces its own value and passes the other two on, so that Take
    /// can compare and store them together.
    /// </summary>
    void OnPlatformPopupClosed(bool canceled, Dictionary<string, object?>? param) =>
        Take(canceled, (View.GetParam(param, "platform", platform), sourceSegment, skillSegment));

    void OnSourcePopupClosed(bool canceled, Dictionary<string, object?>? param) =>
        Take(canceled, (platform, View.GetParam(param, "source", sourceSegment), skillSegment));

    void OnSkillPopupClosed(bool canceled, Dictionary<string, object?>? param) =>
        Take(canceled, (platform, sourceSegment, View.GetParam(param, "skill", skillSegment)));

    void Take(bool canceled, (SegmentationOverrides.Platform, SegmentationManager.SourceSegment, SegmentationManager.SkillSegment) chosen)
    {
        // Choosing the same value again doesn't count as a change, so the owner isn't told.
        if (canceled || chosen == (platform, sourceSegment, skillSegment))
            return;
        (platform, sourceSegment, skillSegment) = chosen;
        ShowNames();
        // Comes last, so that an owner who calls Save from the callback gets the new values.
        m_valueChangeCallback();
    }

    void ShowNames()
    {
        m_platformText.text = PLATFORM_NAMES[(int)platform];
        m_sourceText.text = SOURCE_NAMES[(int)sourceSegment];
        // The name stands both on the button that chooses the group and on the one that puts the
        // player into it.
        m_skillText.text = m_skillRadioText.text = SKILL_NAMES[(int)skillSegment];
    }
}

namespace Tumblebox;

/// <summary>Asks for a level: one of the game's own, or one of a holiday's.</summary>
public sealed class LevelEditorSelectLevelPopup : LevelEditorPopup
{
    /// <param name="index">From 0; a holiday's levels are counted through all its difficulties.</param>
    /// <param name="challengeID">The holiday's; empty for standard levels.</param>
    readonly record struct Entry(int index, Level.Difficulty difficulty, string challengeID, string text);

    const string BUTTON_TEMPLATE_PATH = "Templates/UI/LevelEditor/LevelEditorSelectLevelButton";

    /// <summary>More than that nobody reads: a word in the search finds the rest.</summary>
    const int ELEMENT_COUNT = 100;

    readonly Dictionary<Level.Mode, List<Entry>> m_entries = [];
    readonly List<Button> m_elements = [];
    readonly Dictionary<string, Entry> m_entryPerElement = [];
    Level.Mode m_mode;
    DebugSearchControl m_search = null!;
    [Part] Transform m_searchContainer = null!;
    [Part] Transform m_container = null!;
    [Part] ScrollView m_view = null!;
    [Part] Button m_standardModeButton = null!;
    [Part] Button m_holidayChallengeModeButton = null!;

    protected override void OnInit()
    {
        m_search = DebugSearchControl.Create(m_searchContainer, _ => ApplyFilter(), () => OnButtonClicked(m_elements[0].name));
        for (var i = 0; i < ELEMENT_COUNT; i++)
        {
            var element = ResourcesManager.Load<Template>(BUTTON_TEMPLATE_PATH)!.Create(m_container).Get<Button>()!;
            element.name = $"Element {i:D4}";
            AddButtonListener(element, element.name);
            m_elements.Add(element);
        }
    }

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        m_entries[Level.Mode.STANDARD] = [.. from index in Enumerable.Range(0, LevelManager.count)
                                             from difficulty in Enum.GetValues<Level.Difficulty>()
                                             select new Entry(index, difficulty, "", $"Level {index + 1} ({$"{difficulty}".ToLowerInvariant()})")];
        m_entries[Level.Mode.HOLIDAY_CHALLENGE] = [.. from challenge in HolidayChallengeManager.challengesTimeSchedule.Values
                                                      from index in Enumerable.Range(0, challenge.levelCount)
                                                      select new Entry(index, Level.Difficulty.NORMAL, challenge.id, $"{Utils.ToTitleCase(challenge.id)} Level {index + 1}")];
        SetMode(GetParam(param, "mode", Level.Mode.STANDARD));
    }

    protected override void OnButtonClicked(string name)
    {
        if (name == "StandardModeButton")
            SetMode(Level.Mode.STANDARD);
        else if (name == "HolidayChallengeModeButton")
            SetMode(Level.Mode.HOLIDAY_CHALLENGE);
        else if (m_entryPerElement.TryGetValue(name, out var entry))
            Close(false, new() { ["mode"] = m_mode, ["level"] = entry.index, ["difficulty"] = entry.difficulty, ["challengeID"] = entry.challengeID });
        else
            base.OnButtonClicked(name);
    }

    void SetMode(Level.Mode mode)
    {
        m_mode = mode;
        m_standardModeButton.interactable = mode != Level.Mode.STANDARD;
        m_holidayChallengeModeButton.interactable = mode != Level.Mode.HOLIDAY_CHALLENGE;
        ApplyFilter();
        m_search.Focus();
    }

    /// <summary>"12 easy" finds level 12, whose name is written with brackets.</summary>
    void ApplyFilter()
    {
        var wanted = Simplify(m_search.text);
        var found = m_entries[m_mode].Where(entry => Simplify(entry.text).Contains(wanted)).Take(ELEMENT_COUNT).ToList();
        m_entryPerElement.Clear();
        for (var i = 0; i < ELEMENT_COUNT; i++)
        {
            m_elements[i].sceneObject.SetActive(i < found.Count);
            if (i >= found.Count)
                continue;
            m_elements[i].GetInChildren<Label>()!.text = found[i].text;
            m_entryPerElement[m_elements[i].name] = found[i];
        }
        m_view.normalizedPosition = Vector2.UnitY;

        static string Simplify(string text) => text.ToLowerInvariant().Replace("(", "");
    }
}

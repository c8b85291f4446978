/*
 * One row of the tutorials page, tying a toggle to the tutorial's id in the profile's completed
 * set. Create loads the template and fills the row; Refresh carries the profile into the toggle,
 * and OnToggled carries the toggle into the profile and saves.
 */
namespace Tumblebox;

/// <summary>A lesson: whether the player has had it, and a button to its level.</summary>
public sealed class DebugTutorialsPopupElement : Component
{
    const string TEMPLATE_PATH = "Templates/UI/Debug/DebugTutorialsPopupElement";

    [Part] Label m_nameText = null!;
    [Part] Label m_levelText = null!;
    [Part] Button m_levelButton = null!;
    [Part("this")] Toggle m_toggle = null!;

    public TutorialProperties properties { get; private set; } = null!;

    public static DebugTutorialsPopupElement Create(Transform parent, TutorialProperties tutorial, Action<TutorialProperties> onLevelChosen)
    {
        var row = ResourcesManager.Load<Template>(TEMPLATE_PATH)!.Create(parent).Get<DebugTutorialsPopupElement>()!;
        row.name = tutorial.id;
        // Must be set before Refresh below, which looks up properties.id.
        row.properties = tutorial;
        row.m_nameText.text = Utils.ToTitleCase(tutorial.id);
        // Stored levels start at zero, so level 0 is shown as Level 1.
        row.m_levelText.text = $"Level {tutorial.level + 1}";
        row.m_levelButton.AddListener(() => onLevelChosen(tutorial));
        row.m_toggle.OnChanged += row.OnToggled;
        row.Refresh();
        return row;
    }

    /// <summary>
    /// Set silently, as the state comes from the profile and need not be written back to it.
    /// </summary>
    public void Refresh() => m_toggle.SetSilently(Profile.tutorials.completed.Contains(properties.id));

    void OnToggled(bool isOn)
    {
        if (isOn)
            Profile.tutorials.completed.Add(properties.id);
        else
            Profile.tutorials.completed.Remove(properties.id);
        Profile.Save();
    }
}

/*
 * Lists the tutorials, each in a row with a toggle and a button to its level. Changes made for
 * several at once go to the profile first; Refresh then saves it and has each row read its state
 * again.
 */
namespace Tumblebox;

/// <summary>Which lessons the player has had, and the way to the level of each.</summary>
public sealed class DebugTutorialsPopup : DebugPopupBase
{
    /// <summary>
    /// Empty until CreateControls fills it, so Refresh has nothing to visit before that.
    /// </summary>
    DebugTutorialsPopupElement[] m_elements = [];

    public override string title => "Tutorials";

    public override void CreateControls(Transform parent)
    {
        DebugButtonControl.Create(parent, "Mark All Complete", MarkAllComplete, true, false);
        DebugButtonControl.Create(parent, "Mark All Incomplete", MarkAllIncomplete, false, true);
        DebugSpacerControl.Create(parent);
        var tutorials = TutorialManager.properties;
        m_elements = new DebugTutorialsPopupElement[tutorials.Length];
        for (var i = 0; i < tutorials.Length; i++)
        {
            // Compares neighbours only: types A, A, B get one spacer, before the third row.
            if (i > 0 && tutorials[i].type != tutorials[i - 1].type)
                DebugSpacerControl.Create(parent);
            m_elements[i] = DebugTutorialsPopupElement.Create(parent, tutorials[i], OnLevelChosen);
        }
    }

    void MarkAllComplete()
    {
        foreach (var tutorial in TutorialManager.properties)
            Profile.tutorials.completed.Add(tutorial.id);
        Refresh();
    }

    void MarkAllIncomplete()
    {
        Profile.tutorials.Reset();
        Refresh();
    }

    void Refresh()
    {
        Profile.Save();
        foreach (var element in m_elements)
            element.Refresh();
    }

    /// <summary>
    /// Levels count from zero but are shown from one: level 4 is passed to the jump as 4 and
    /// announced as 5.
    /// </summary>
    void OnLevelChosen(TutorialProperties tutorial)
    {
        DebugLevelJump.To(tutorial.level);
        // The lessons of all levels before it are done with.
        Refresh();
        ShowToast($"Progress set\nto level {tutorial.level + 1}");
    }
}

using System.Collections;

namespace Tumblebox.Workshop;

/// <summary>Opens every popup and every screen in every state that "Openings.json" lists; the tabulator key leads back from a screen.</summary>
public sealed class PopupsPage : Component
{
    NameList m_popups = null!;
    NameList m_screens = null!;
    Openings m_openings = null!;

    protected override void Start()
    {
        Utils.BindComponent(ref m_popups, "PopupList", transform);
        Utils.BindComponent(ref m_screens, "ScreenList", transform);
        m_openings = new();
        m_popups.OnChosen += name => StartRoutine(Open(name));
        m_screens.OnChosen += name => StartRoutine(Open(name));
        Enable();
    }

    protected override void Enable()
    {
        if (m_openings == null)
            return;
        m_popups.names = [.. Openings.popups];
        m_screens.names = [.. Openings.screens];
    }

    /// <summary>The template is read anew: a change of its file shows at once.</summary>
    IEnumerator Open(string opening)
    {
        var isScreen = Openings.screens.Contains(opening);
        if (isScreen)
            ScreenManager.DestroyScreen(Openings.NameOf(opening));
        else
            PopupManager.DestroyPopup(Openings.NameOf(opening));
        yield return null;
        Resources.ReleaseUnused();
        GC.Collect();
        StringManager.LoadLanguage(StringManager.currentLanguageID);
        m_openings.Open(opening);
        if (isScreen)
            GetInParents<Gallery>()!.sceneObject.SetActive(false);
    }
}

using System.Collections;

namespace Tumblebox.Workshop;

/// <summary>Opens every popup and every screen in every state that "Openings.json" lists; the tabulator key leads back from a screen.</summary>
public sealed class PopupsPage : Component
{
    [Part("PopupList")] NameList m_popups = null!;
    [Part("ScreenList")] NameList m_screens = null!;
    Openings m_openings = null!;

    protected override void Start()
    {
        m_openings = new();
        m_popups.names = [.. Openings.popups];
        m_screens.names = [.. Openings.screens];
        m_popups.OnChosen += name => StartRoutine(Open(name));
        m_screens.OnChosen += name => StartRoutine(Open(name));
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

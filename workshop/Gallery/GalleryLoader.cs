using System.Collections;

namespace Tumblebox.Workshop;

/// <summary>Brings the managers up, then the gallery, and brings it back when the player has seen enough of a screen.</summary>
sealed class GalleryLoader : Component
{
    const string TEMPLATE = "Gallery/Gallery";

    SceneObject? m_gallery;

    protected override void Start() => StartRoutine(Load());

    protected override void Update()
    {
        if (m_gallery == null || m_gallery.activeSelf || !Input.IsReleased(Key.TAB))
            return;
        PopupManager.Close();
        ScreenManager.Close();
        m_gallery.SetActive(true);
    }

    IEnumerator Load()
    {
        yield return StartRoutine(Backstage.LoadManagers());
        App.frameRate = Utils.GetOptimizedTargetFrameRate();
        m_gallery = Resources.Load<Template>(TEMPLATE)!.Create(ScreenManager.instance.transform);
    }
}

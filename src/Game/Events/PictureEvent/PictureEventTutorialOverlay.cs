namespace Tumblebox;

/// <summary>Tells what the present tier needs, and what becomes of it.</summary>
public sealed class PictureEventTutorialOverlay : GenericTutorialOverlay
{
    [Part] Picture m_tutorialIllustration01 = null!;
    [Part] Picture m_tutorialIllustration02 = null!;

    protected override void RefreshImages()
    {
        if (PictureEventManager.properties is not { } properties)
            return;
        var icons = properties.tutorialOverlayIconsPath;
        if (icons.Count > 0)
            EventIcons.Show(m_tutorialIllustration01, ResourcesManager.Load<Sprite>(icons[Math.Clamp(Profile.pictureEvent.currentMainStep - 1, 0, icons.Count - 1)]));
        EventIcons.Show(m_tutorialIllustration02, ResourcesManager.Load<Sprite>(properties.tutorialOverlayEventIconPath));
    }
}

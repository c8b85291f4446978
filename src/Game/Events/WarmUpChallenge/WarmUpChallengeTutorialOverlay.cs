namespace Tumblebox;

/// <summary>Tells what to find for the gifts, and what it does.</summary>
public sealed class WarmUpChallengeTutorialOverlay : GenericTutorialOverlay
{
    [Part] Label m_titleText = null!;
    [Part] Picture m_tutorialIllustration02 = null!;
    [Part] Picture m_tutorialIllustration03 = null!;

    protected override void RefreshImages()
    {
        if (WarmUpChallengeManager.currentEvent is not { tutorialOverlayImages: [var second, var third] } current)
            return;
        TextLocalization.Show(m_titleText, current.titleID);
        EventIcons.Show(m_tutorialIllustration02, ResourcesManager.Load<Sprite>(second));
        EventIcons.Show(m_tutorialIllustration03, ResourcesManager.Load<Sprite>(third));
    }
}

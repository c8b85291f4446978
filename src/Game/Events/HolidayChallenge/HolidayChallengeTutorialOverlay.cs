namespace Tumblebox;

/// <summary>Tells what the holiday is about: things in the levels, houses, and chests.</summary>
public sealed class HolidayChallengeTutorialOverlay : GenericTutorialOverlay
{
    [Part("Step1/Icon")] Picture m_tutorialIllustration02 = null!;
    [Part("Step3/Icon")] Picture m_tutorialIllustration03 = null!;
    [Part] Label m_titleText = null!;

    protected override void RefreshImages()
    {
        TextLocalization.Show(m_titleText, Profile.holidayChallenge.titleID);
        if (HolidayChallengeManager.properties is not { } properties)
            return;
        EventIcons.Show(m_tutorialIllustration02, ResourcesManager.Load<Sprite>(properties.tutorialOverlaySpecialItemsIcon));
        EventIcons.Show(m_tutorialIllustration03, ResourcesManager.Load<Sprite>(properties.tutorialOverlayChestsIcon));
    }
}

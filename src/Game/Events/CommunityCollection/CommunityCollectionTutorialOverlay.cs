namespace Tumblebox;

/// <summary>Tells what becomes of the holiday's things when all players put theirs together.</summary>
public sealed class CommunityCollectionTutorialOverlay : GenericTutorialOverlay
{
    [Part("Step1/Icon")] Picture m_tutorialIllustration01 = null!;

    protected override void RefreshImages() => EventIcons.Show(m_tutorialIllustration01, EventIcons.holidayItem);
}

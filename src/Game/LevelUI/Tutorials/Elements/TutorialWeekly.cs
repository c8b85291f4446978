namespace Tumblebox;

/// <summary>The week's toy is collected for its own prizes.</summary>
public sealed class TutorialWeekly() : TutorialSpecialElement(Item.Type.WEEKLY)
{
    [Part] Picture m_subject = null!;

    protected override void HandleStart() => EventIcons.Show(m_subject, EventIcons.weeklyItem);
}

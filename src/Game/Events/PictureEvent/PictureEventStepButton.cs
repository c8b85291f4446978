namespace Tumblebox;

/// <summary>Says what a step of the picture still needs or, when there is enough, what to do with it.</summary>
public sealed class PictureEventStepButton : StepButton
{
    [Part] Picture m_costIcon = null!;
    [Part] Label m_costText = null!;
    [Part] Picture m_actionIcon = null!;
    [Part] Label m_actionText = null!;

    public void Refresh(int step)
    {
        var icon = ResourcesManager.Load<Sprite>(PictureEventManager.properties?.screenIconsPath.ElementAtOrDefault(step) ?? "");
        EventIcons.Show(m_costIcon, icon);
        EventIcons.Show(m_actionIcon, icon);
        var price = PictureEventManager.GetCurrencyPriceForStep(step);
        m_costText.text = $"{Math.Min(price, PictureEventManager.GetCurrencyForStep(step))}/{price}";
        TextLocalization.Show(m_actionText, $"pictureEvent{Profile.pictureEvent.currentEventId + 1:D2}Action{step + 1:D2}");
    }
}

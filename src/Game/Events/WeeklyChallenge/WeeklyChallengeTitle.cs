namespace Tumblebox;

/// <summary>The ribbon over the week's windows. A season brings its own.</summary>
public sealed class WeeklyChallengeTitle : Component
{
    [Part] Label m_titleText = null!;

    public void Show(string stringID)
    {
        TextLocalization.Show(m_titleText, stringID);
        if (!SeasonalEventManager.IsEventActive() || ResourcesManager.Load<Template>(SeasonalEventManager.current!.weeklyChallengeTitle) is not { } template)
            return;
        var title = template.Create(transform.parent!).Get<WeeklyChallengeTitle>()!;
        (title.transform.position, title.transform.siblingIndex) = (transform.position, transform.siblingIndex);
        TextLocalization.Show(title.m_titleText, stringID);
        sceneObject.SetActive(false);
    }
}

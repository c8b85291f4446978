namespace Tumblebox;

/// <summary>The ribbon over the week's windows. A season brings its own.</summary>
public sealed class WeeklyChallengeTitle : Component
{
    [Part] Label m_titleText = null!;
    WeeklyChallengeTitle? m_seasonal;

    /// <param name="challenge">Null when none runs for the player yet.</param>
    public void Show(WeeklyChallengeProperties? challenge)
    {
        // The window may show itself again.
        if (challenge != null && m_seasonal == null && SeasonalEventManager.IsEventActive()
            && ResourcesManager.Load<Template>(SeasonalEventManager.current!.weeklyChallengeTitle) is { } template)
        {
            m_seasonal = template.Create(transform.parent!).Get<WeeklyChallengeTitle>()!;
            (m_seasonal.transform.position, m_seasonal.transform.siblingIndex) = (transform.position, transform.siblingIndex);
            sceneObject.SetActive(false);
        }
        TextLocalization.Show((m_seasonal != null ? m_seasonal : this).m_titleText, challenge == null ? "weeklyChallengePopupTitle" : $"{challenge.id}WeeklyChallengeTitle");
    }
}

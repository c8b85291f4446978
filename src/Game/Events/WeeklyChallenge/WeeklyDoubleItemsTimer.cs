namespace Tumblebox;

/// <summary>Seen while each of the week's toys counts twice, and for how long.</summary>
public sealed class WeeklyDoubleItemsTimer : Component
{
    [Part] SceneObject m_body = null!;
    [Part] Label m_doubleWeeklyTimerText = null!;

    protected override void Wake() =>
        TimeLeft.Show(m_doubleWeeklyTimerText, static () => Profile.weeklyChallenge.doubleItemsEndDate - OnlineTimeManager.utcNow, TimeUtils.Form.SHORT);

    protected override void Enable() => Update();

    protected override void Update() => m_body.SetActive(WeeklyChallengeManager.IsDoubleItems());
}

namespace Tumblebox;

/// <summary>The run took too long. While the event goes on there can be another one.</summary>
public sealed class FirstTryChallengeOutOfTimePopup : FirstTryChallengePopup
{
    [Part] SceneObject m_startButton = null!;

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        base.OnShow(param);
        m_startButton.SetActive(canStart);
        ShowTimeLeft(m_timerText, static () => timeToStart);
    }

    protected override void OnUpdate()
    {
        m_startButton.SetActive(canStart);
        base.OnUpdate();
    }
}

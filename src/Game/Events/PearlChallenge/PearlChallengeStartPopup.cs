namespace Tumblebox;

/// <summary>The octopus has opened its shop.</summary>
public sealed class PearlChallengeStartPopup : Popup
{
    [Part] Label m_timerText = null!;
    [Part] GenericTutorialOverlay m_pearlChallengeTutorialOverlay = null!;

    bool isExplaining => m_pearlChallengeTutorialOverlay.sceneObject.activeSelf;

    protected override void OnInit() => m_pearlChallengeTutorialOverlay.Init();

    protected override void OnShow(Dictionary<string, object?>? param) =>
        ShowTimeLeft(m_timerText, static () => PearlChallengeManager.status == PearlChallengeManager.Status.OFFLINE ? null : PearlChallengeManager.timeRemaining);

    protected override void OnUpdate()
    {
        if (!isExplaining)
            CloseOnEscape();
    }

    protected override void OnButtonClicked(string name)
    {
        if (isExplaining)
            return;
        if (name == "InfoButton")
            m_pearlChallengeTutorialOverlay.Animate(null);
        else if (name is "StartButton" or CLOSE_BUTTON)
            Close(name == CLOSE_BUTTON);
    }
}

namespace Tumblebox;

/// <summary>Greets with the first key when a level begins, and flies it into its counter.</summary>
[NotRunning]
public sealed class TeamChestKeyShownAnimation : Component
{
    public void Init(CanvasGroup animationOverlay, Action onKeysBarSpark, float animationOverlayDuration, Transform target) { }
    public void OnLevelStarted(bool startedTeamChestActive, float startTime) { }
    public void AnimationUpdate() { }
    public void ResetAnimationOverlayTimer() { }
}

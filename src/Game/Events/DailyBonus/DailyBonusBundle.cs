namespace Tumblebox;

/// <summary>The daily gifts as a strip in the store.</summary>
[NotRunning]
public sealed class DailyBonusBundle : Component
{
    /// <param name="isTutorialBundle">The copy that the first lesson lights up.</param>
    public void Init(bool isTutorialBundle) { }
    public void Refresh() { }
    public void ResetTutorial() { }
    public void PlayTutorialAnimation() { }
}

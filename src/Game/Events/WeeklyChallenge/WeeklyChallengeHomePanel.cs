namespace Tumblebox;

/// <summary>The week's toy at the top of home, and how many of it were found.</summary>
[NotRunning]
public sealed class WeeklyChallengeHomePanel : Component, IAnimate, IIsAnimating
{
    public bool animating => false;

    /// <summary>A prize is ready that will open by itself.</summary>
    public bool isGoingToShowPopupOrScreen => false;

    /// <param name="origin">Where the toys fly from.</param>
    public void Init(HomePanel home, Transform origin) { }

    public void Refresh() { }
    public void Animate() { }
}

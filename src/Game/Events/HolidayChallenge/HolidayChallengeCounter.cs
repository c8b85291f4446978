namespace Tumblebox;

/// <summary>How many of the holiday's things were found in the running level.</summary>
[NotRunning]
public sealed class HolidayChallengeCounter : Component
{
    public void Init() { }

    /// <param name="needToRefreshIcon">Another step may collect another thing.</param>
    public void Refresh(bool needToRefreshIcon) { }
}

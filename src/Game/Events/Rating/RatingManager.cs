namespace Tumblebox;

/// <summary>Asks happy players what they think of the game.</summary>
[NotRunning]
public sealed class RatingManager : ManagerBase
{
    public static event Action<int> OnUserRated { add { } remove { } }
    public static event Action OnUserPostponed { add { } remove { } }

    public override void Init() { }

    public static bool HandleRatingPrompt() => false;
    public static bool IsGoingToShowPopup() => false;
}

namespace Tumblebox;

// What opens by itself at home. Each question has no consequences; its twin notes down that the answer was followed.
public sealed partial class HolidayChallengeManager
{
    public static bool IsGoingToShowPopup() => isUnlocked && status == Status.ACTIVE && isCurrentEventLoad && !holiday.showedStartPopup;

    public static bool HandleStartPopup()
    {
        if (!IsGoingToShowPopup())
            return false;
        holiday.MarkStartPopup();
        return true;
    }

    /// <summary>There is something to open, or to see.</summary>
    public static bool IsGoingToMoveToScreen() => status == Status.ACTIVE && isCurrentEventLoad && (holiday.didConsumeLevelOption || isTargetReached);

    public static bool HandleMoveToScreen() => IsGoingToMoveToScreen();
}

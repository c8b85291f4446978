namespace Tumblebox;

/// <summary>The game's birthday: a gift a day.</summary>
[NotRunning]
public sealed class BirthdayWeekManager : ManagerBase
{
    public const int ACTIVE_DAYS = 8;

    public override void Init() { }

    public static string GetFinalRewardsID() => "";
    public static bool HandlePopup() => false;
    public static bool IsGoingToShowPopup() => false;
    public static int GetDaysFromBirthday() => 0;
    public static bool InBirthdayWeek => false;
}

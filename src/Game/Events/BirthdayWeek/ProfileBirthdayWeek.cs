namespace Tumblebox;

public sealed class ProfileBirthdayWeek() : ProfileTimedEntry("birthdayWeek")
{
    const int NONE = -1;

    /// <summary>The last day whose window opened, counted from the opening day, which is 0.</summary>
    [Saved("lastCollectedDayInYear")] public int lastCollectedDay { get; set; }

    /// <summary>Of that day, in UTC.</summary>
    [Saved] public int lastCollectedYear { get; set; }

    public override void Reset()
    {
        base.Reset();
        lastCollectedDay = NONE;
    }
}

namespace Tumblebox;

public sealed class ProfileBirthdayWeek() : ProfileTimedEntry("birthdayWeek")
{
    const string DAY = "lastCollectedDayInYear";
    const int NONE = -1;

    /// <summary>The last day whose window opened, counted from the opening day, which is 0.</summary>
    [Saved(DAY)] public int lastCollectedDay { get; set; }

    /// <summary>Of that day, in UTC.</summary>
    [Saved] public int lastCollectedYear { get; set; }

    public override void Reset()
    {
        base.Reset();
        lastCollectedDay = NONE;
    }

    public override void Load(JsonNode data, int version)
    {
        base.Load(data, version);
        if (!data.isAbsent && data[DAY].isAbsent)
            lastCollectedDay = NONE;
    }
}

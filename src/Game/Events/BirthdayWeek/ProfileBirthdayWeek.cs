namespace Tumblebox;

[NotRunning]
public sealed class ProfileBirthdayWeek() : ProfileEntry("birthdayWeek")
{
    public int lastCollectedDay { get; set; }
    public int lastCollectedYear { get; set; }
}

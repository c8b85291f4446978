namespace Tumblebox;

[NotRunning]
public sealed class ProfileBirthdayWeek() : ProfileEntry("birthdayWeek");

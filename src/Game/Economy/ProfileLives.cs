namespace Tumblebox;

[NotRunning]
public sealed class ProfileLives() : ProfileEntry("lives")
{
    internal const int FULL = 5;

    public static event Action<int, int> OnCountChanged { add { } remove { } }

    public int count => FULL;
    public DateTime unlimitedEndTime => default;
}

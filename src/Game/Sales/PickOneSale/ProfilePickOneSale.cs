namespace Tumblebox;

[NotRunning]
public sealed class ProfilePickOneSale() : ProfileEntry("pickOneSale")
{
    public DateTime startTime => default;
}

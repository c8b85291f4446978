namespace Tumblebox;

[NotRunning]
public sealed class ProfileCardsShuffle() : ProfileEntry("cardsShuffle")
{
    public int currentStep => 0;
    public int runningCount => 0;
}

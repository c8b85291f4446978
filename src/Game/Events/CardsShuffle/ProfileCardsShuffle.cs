namespace Tumblebox;

[NotRunning]
public sealed class ProfileCardsShuffle() : ProfileEntry("cardsShuffle")
{
    public int currentStep { get; set; }
    public int runningCount { get; set; }
    public bool isEventRunning => false;
    public string eventId => "";
    public bool showedStartPopup { get; set; }
}

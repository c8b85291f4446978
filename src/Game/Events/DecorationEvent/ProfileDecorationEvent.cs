namespace Tumblebox;

[NotRunning]
public sealed class ProfileDecorationEvent() : ProfileEntry("decorationEvent")
{
    public bool isEventRunning => false;
    public int currentEventId => 0;
    public int currency { get; set; }
    public bool showedStartPopup { get; set; }
    public int[] stepsDone { get; } = new int[10];
}

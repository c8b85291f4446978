namespace Tumblebox;

[NotRunning]
public sealed class ProfilePictureEvent() : ProfileEntry("pictureEvent")
{
    public int currency1 { get; set; }
    public int currency2 { get; set; }
    public int currency3 { get; set; }
    public int currentMainStep { get; set; }
    public bool hasBoughtExtend => false;
    public bool isEventRunning => false;
    public int currentEventId => 0;
    public int minutesToDoneTier2 => 0;
    public DateTime userExactStartTime => default;
    public DateTime lastShowExtendPopup { get; set; }
    public bool showedStartPopup { get; set; }
    public bool[] stepsDone { get; } = new bool[16];

    public void ResetCurrencies() { }
}

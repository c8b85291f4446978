namespace Tumblebox;

[NotRunning]
public sealed class ProfilePictureEvent() : ProfileEntry("pictureEvent")
{
    public int currency1 => 0;
    public int currency2 => 0;
    public int currency3 => 0;
    public int currentMainStep => 0;
    public bool hasBoughtExtend => false;
}

namespace Tumblebox;

/// <summary>Something new begins. There is only one way on.</summary>
public sealed class HolidayChallengeStartPopup : Popup
{
    protected override void OnButtonClicked(string name)
    {
        if (name == "StartButton")
            Close(false);
    }
}

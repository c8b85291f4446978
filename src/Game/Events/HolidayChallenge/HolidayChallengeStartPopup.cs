namespace Tumblebox;

/// <summary>Presents an event that is new; the only way out leads into it.</summary>
public sealed class HolidayChallengeStartPopup : Popup
{
    [Part] Animator m_frame = null!;

    protected override void OnInit() => m_frame.speed = 0;

    protected override void OnShow(Dictionary<string, object?>? param) => m_frame.speed = 1;

    protected override void OnUpdate() => CloseOnEscape();

    protected override void OnButtonClicked(string name)
    {
        if (name == "StartButton")
            Close(false);
    }
}

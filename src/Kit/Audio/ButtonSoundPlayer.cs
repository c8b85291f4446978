namespace Tumblebox;

/// <summary>Lets the button beside it be heard and felt as soon as the finger touches it.</summary>
public sealed class ButtonSoundPlayer : Component, IPointerDown
{
    const string DEFAULT_SOUND_ID = "buttonClick";

    Button m_button = null!;

    public string soundEventID { get; set; } = "";

    public void PointerDown(PointerEvent e)
    {
        if (m_button == null)
            m_button = Get<Button>()!;
        if (m_button == null || !m_button.interactable)
            return;
        SoundEffectManager.Play(soundEventID.Length == 0 ? DEFAULT_SOUND_ID : soundEventID);
        HapticsManager.Play(EHapticType.SELECTION);
    }
}

namespace Tumblebox;

/// <summary>Lets the toggle beside it be heard when it changes.</summary>
public sealed class ToggleSoundPlayer : Component
{
    const string DEFAULT_SOUND_EVENT_ID = "button-click";

    Toggle m_toggle = null!;

    public string soundEventID { get; set; } = "";

    protected override void Wake() => m_toggle = Get<Toggle>()!;
    protected override void Enable() => m_toggle.OnChanged += OnChanged;
    protected override void Disable() => m_toggle.OnChanged -= OnChanged;

    void OnChanged(bool isOn) => SoundEffectManager.Play(soundEventID.Length == 0 ? DEFAULT_SOUND_EVENT_ID : soundEventID);
}

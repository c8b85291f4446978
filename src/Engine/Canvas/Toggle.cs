namespace Tumblebox.Engine;

/// <summary>On or off. One tap tells its listeners once, also in a group.</summary>
public class Toggle : Component, IPointerClick
{
    bool m_isOn;

    public event Action<bool>? OnChanged;

    public bool interactable { get; set; } = true;
    public ToggleGroup? group { get; set; }

    /// <summary>Shown while it is on.</summary>
    public SceneObject? mark { get; set; }

    public bool isOn
    {
        get => m_isOn;
        set
        {
            if (m_isOn == value)
                return;
            SetSilently(value);
            Events.Raise(OnChanged, value);
        }
    }

    public void SetSilently(bool value) => m_isOn = value;

    void IPointerClick.PointerClick(PointerEvent e) => isOn = !isOn;
}

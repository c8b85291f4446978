namespace Tumblebox.Engine;

public sealed class Slider : Component
{
    public event Action<float>? OnChanged;

    public float min { get; set; }
    public float max { get; set; } = 1;
    public bool wholeNumbers { get; set; }
    public bool interactable { get; set; } = true;
    public RectTransform? fill { get; set; }
    public RectTransform? handle { get; set; }

    public float value
    {
        get => m_value;
        set
        {
            if (m_value == value)
                return;
            SetSilently(value);
            Events.Raise(OnChanged, m_value);
        }
    }
    float m_value;

    /// <summary>Exactly this value: only what the player drags snaps to whole numbers.</summary>
    public void SetSilently(float value) => m_value = value;
}

namespace Tumblebox.Engine;

public sealed class TextField : Component
{
    public event Action<string>? OnChanged;

    /// <summary>The player left the field or pressed Enter.</summary>
    public event Action<string>? OnEdited;
    public event Action<string>? OnSubmitted;

    public Label? label { get; set; }
    public Label? placeholder { get; set; }

    /// <summary>In UTF-16 units; 0 for any.</summary>
    public int characterLimit { get; set; }
    public bool isMultiline { get; set; }
    public bool isFocused { get; private set; }

    public string text
    {
        get => m_text;
        set
        {
            if (m_text == value)
                return;
            SetSilently(value);
            Events.Raise(OnChanged, m_text);
        }
    }
    string m_text = "";

    public void SetSilently(string value) => m_text = value;
    public void Focus() => isFocused = true;

    public void Leave()
    {
        isFocused = false;
        Events.Raise(OnEdited, m_text);
        Events.Raise(OnSubmitted, m_text);
    }
}

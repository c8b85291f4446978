namespace Tumblebox;

/// <summary>What can be chosen in a <see cref="DebugToggleGroupControl"/>.</summary>
public sealed class DebugToggle : DebugControl
{
    [Part("this")] Toggle m_toggle = null!;
    [Part] Label m_text = null!;

    /// <summary>Setting it tells nobody.</summary>
    public bool isOn { get => m_toggle.isOn; set => m_toggle.SetSilently(value); }

    public static DebugToggle Create(Transform parent, string text, Action onToggled, bool isTop, bool isBottom)
    {
        var toggle = Create<DebugToggle>(parent, text);
        toggle.SetMarks(isTop, isBottom);
        toggle.m_text.text = Label.Escape(text);
        toggle.m_toggle.OnChanged += _ => onToggled();
        return toggle;
    }
}

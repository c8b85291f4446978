namespace Tumblebox;

/// <summary>Something that is on or off.</summary>
public sealed class DebugToggleSwitchControl : DebugControl
{
    Func<bool> m_getValue = null!;
    Func<bool>? m_isEnabled;
    [Part] Label m_text = null!;
    [Part] ToggleSwitch m_toggle = null!;

    public static DebugToggleSwitchControl Create(Transform parent, string text, Func<bool> getValue, Action<bool> setValue, Func<bool>? isEnabled, bool isTop, bool isBottom)
    {
        var row = Create<DebugToggleSwitchControl>(parent, text);
        row.SetMarks(isTop, isBottom);
        row.m_text.text = text;
        (row.m_getValue, row.m_isEnabled) = (getValue, isEnabled);
        row.m_toggle.OnValueChanged += isOn => row.Act(() => setValue(isOn));
        row.Refresh();
        row.Update();
        return row;
    }

    public static DebugToggleSwitchControl Create(Transform parent, string text, Func<bool> getValue, Action<bool> setValue, bool isTop, bool isBottom) =>
        Create(parent, text, getValue, setValue, null, isTop, isBottom);

    public override void Refresh() => m_toggle.Set(m_getValue());

    protected override void Update()
    {
        if (m_isEnabled != null && m_isEnabled() != m_toggle.interactable)
            m_toggle.interactable = !m_toggle.interactable;
    }
}

namespace Tumblebox.Engine;

/// <summary>On or off. One tap tells its listeners once, also in a group.</summary>
public class Toggle : Pressable, IPointerClick
{
    bool m_isOn;
    ToggleGroup? m_group;
    SceneObject? m_mark;

    public event Action<bool>? OnChanged;

    /// <summary>The nearest group above, when none is given.</summary>
    public ToggleGroup? group
    {
        get => m_group;
        set
        {
            if (m_group != null)
                m_group.Remove(this);
            m_group = value;
            if (value != null)
                value.Add(this);
        }
    }

    /// <summary>Shown while it is on.</summary>
    public SceneObject? mark
    {
        get => m_mark;
        set
        {
            m_mark = value;
            ShowMark();
        }
    }

    public bool isOn
    {
        get => m_isOn;
        set
        {
            if (m_isOn == value)
                return;
            SetSilently(value);
            Events.Raise(OnChanged, m_isOn);
        }
    }

    /// <summary>Switches it without telling anybody. Others of its group still go off when it goes on.</summary>
    public void SetSilently(bool value)
    {
        m_isOn = value;
        ShowMark();
        if (value && m_group != null)
            m_group.SwitchOffOthers(this);
    }

    protected internal override void Wake()
    {
        if (m_group == null)
            group = GetInParents<ToggleGroup>();
        ShowMark();
    }

    protected internal override void Destroyed() => group = null;

    void IPointerClick.PointerClick(PointerEvent e)
    {
        if (!isUsable)
            return;
        // The one that is on can't be switched off by itself, but whoever listens learns that it was chosen again.
        if (m_isOn && m_group != null && !m_group.canBeAllOff)
            Events.Raise(OnChanged, true);
        else
            isOn = !isOn;
    }

    void ShowMark()
    {
        if (m_mark != null)
            m_mark.SetActive(m_isOn);
    }
}

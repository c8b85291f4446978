namespace Tumblebox.Engine;

/// <summary>Of its toggles one is on; all may be off only if that is allowed.</summary>
public sealed class ToggleGroup : Component
{
    readonly List<Toggle> m_toggles = [];

    public bool canBeAllOff { get; set; }

    internal void Add(Toggle toggle)
    {
        m_toggles.Add(toggle);
        if (toggle.isOn)
            SwitchOffOthers(toggle);
    }

    internal void Remove(Toggle toggle) => m_toggles.Remove(toggle);

    // Silently: the tap has been told by the one that went on.
    internal void SwitchOffOthers(Toggle chosen)
    {
        foreach (var toggle in m_toggles)
        {
            if (!ReferenceEquals(toggle, chosen) && toggle.isOn)
                toggle.SetSilently(false);
        }
    }
}

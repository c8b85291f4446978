namespace Tumblebox.Engine;

/// <summary>Something to press. How it answers to the eye is up to components beside it.</summary>
public class Button : Component, IPointerClick
{
    readonly List<Action> m_listeners = [];

    public bool interactable { get; set; } = true;

    public void AddListener(Action listener) => m_listeners.Add(listener);
    public void RemoveListener(Action listener) => m_listeners.Remove(listener);
    public void RemoveAllListeners() => m_listeners.Clear();

    /// <summary>As if it was pressed; nothing happens while it can't be.</summary>
    public void Click()
    {
        if (!interactable || !isActiveAndEnabled)
            return;
        foreach (var listener in m_listeners.ToArray())
            Events.Raise(listener);
    }

    void IPointerClick.PointerClick(PointerEvent e) => Click();
}

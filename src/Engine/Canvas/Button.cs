namespace Tumblebox.Engine;

/// <summary>Does something when it is clicked.</summary>
public class Button : Pressable, IPointerClick
{
    readonly List<Action> m_listeners = [];

    public void AddListener(Action listener) => m_listeners.Add(listener);
    public void RemoveListener(Action listener) => m_listeners.Remove(listener);
    public void RemoveAllListeners() => m_listeners.Clear();

    /// <summary>As if it was pressed; nothing happens while it can't be.</summary>
    public void Click()
    {
        if (!isUsable)
            return;
        foreach (var listener in m_listeners.ToArray())
            Events.Raise(listener);
    }

    public virtual void PointerClick(PointerEvent e) => Click();
}

namespace Tumblebox;

/// <summary>How many answers of the support desk wait to be read. Nothing is seen without one.</summary>
public sealed class SupportRequestUpdateIndicator : Component
{
    [Part] SceneObject m_visual = null!;
    [Part] Label m_text = null!;

    protected override void Enable()
    {
        HSEventsListener.OnUnreadSupportRequestUpdated += OnUpdated;
        Refresh();
    }

    protected override void Disable() => HSEventsListener.OnUnreadSupportRequestUpdated -= OnUpdated;

    void OnUpdated(int count) => MainThreadDispatcher.Invoke(() =>
    {
        if (this != null)
            Refresh();
    }, true);

    void Refresh()
    {
        var count = HSEventsListener.UnreadSupportMessages;
        m_visual.SetActive(count > 0);
        m_text.text = count.ToString();
    }
}

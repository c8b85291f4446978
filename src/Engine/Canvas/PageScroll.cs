namespace Tumblebox.Engine;

/// <summary>Pages side by side; letting go snaps to the nearest.</summary>
public sealed class PageScroll : Component
{
    public event Action<int>? OnPageChanged;
    public event Action? OnChangeStarted;
    public event Action? OnChangeEnded;

    public RectTransform? content { get; set; }
    public int page { get; private set; }
    public int pageCount => content == null ? 0 : content.childCount;
    public bool isHeld { get; private set; }
    public bool interactable { get; set; } = true;

    public void GoTo(int page, bool animated = true)
    {
        Events.Raise(OnChangeStarted);
        this.page = page;
        Events.Raise(OnPageChanged, page);
        Events.Raise(OnChangeEnded);
    }
}

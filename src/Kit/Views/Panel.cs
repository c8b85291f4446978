namespace Tumblebox;

/// <summary>A page of the main screen.</summary>
public abstract class Panel : View
{
    public virtual bool animating => false;

    public virtual void Init() { }
    public virtual void Show(Dictionary<string, object?>? param) { }
    public virtual void Hide() { }
    public virtual void Refresh() { }

    public virtual bool IsInputEnabled() => !PopupManager.showing && !BusyOverlay.showing;
}

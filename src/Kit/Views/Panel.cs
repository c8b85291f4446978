namespace Tumblebox;

/// <summary>A page of the main screen.</summary>
public abstract class Panel : View
{
    public virtual bool animating => false;

    public virtual void Init() { }
    public virtual void Show(Dictionary<string, object?>? param) { }
    public virtual void Hide() { }
    public virtual void Refresh() { }

    /// <summary>For a tab that was tapped: the server's answer takes a few pictures, and an empty page for so long would flicker.</summary>
    protected static void TurnOver() => Display.Dissolve(DISSOLVE_DURATION);

    public virtual bool IsInputEnabled() => !PopupManager.showing && !BusyOverlay.showing;
}

namespace Tumblebox;

/// <summary>A view of the whole game. <see cref="ScreenManager"/> shows one at a time.</summary>
public abstract class Screen : View
{
    protected Canvas m_canvas = null!;
    protected bool m_initialized;

    public static event Action<Screen>? OnScreenShown;
    public static event Action<Screen>? OnScreenHidden;
    public static event Action<Screen, string>? OnScreenButtonClicked;

    /// <summary>It stays open however long the player is away: they would lose what they do here.</summary>
    public virtual bool outlastsSession => false;

    /// <summary>Once, when it has been made.</summary>
    protected virtual void OnInit() { }

    /// <summary>Before it is active.</summary>
    protected virtual void OnShow(Dictionary<string, object?>? param) { }

    /// <summary>Once it is active, and before it is drawn: what begins here is seen from its first picture on.</summary>
    protected virtual void OnShown() { }
    protected virtual void OnHide() { }
    protected virtual void OnButtonClicked(string name) { }

    public virtual void Init()
    {
        m_canvas = Get<Canvas>()!;
        RegisterButtons(OnClick);
        // Hooks are called like events: a fault in one screen is logged, and the way to the next one stays open.
        Events.Raise(OnInit);
        m_initialized = true;
    }

    /// <summary>Makes a piece of what it would otherwise make when it is first shown. True when nothing is left to do.</summary>
    public virtual bool Prepare() => true;

    public virtual void Show(Dictionary<string, object?>? param)
    {
        Events.Raise(OnShow, param);
        sceneObject.SetActive(true);
        Events.Raise(OnShown);
        Events.Raise(OnScreenShown, this);
    }

    public virtual void Hide()
    {
        Events.Raise(OnHide);
        sceneObject.SetActive(false);
        Events.Raise(OnScreenHidden, this);
    }

    /// <summary>False when the screen has used the wish to go back for something of its own.</summary>
    public virtual bool OnBackNavigation() => true;

    public virtual bool IsInputEnabled() => !PopupManager.showing && !BusyOverlay.showing;

    /// <summary>As if the button of that name was clicked.</summary>
    public void OnClick(string name)
    {
        OnButtonClicked(name);
        Events.Raise(OnScreenButtonClicked, this, name);
    }
}

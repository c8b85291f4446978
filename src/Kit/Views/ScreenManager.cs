using System.Collections;
using System.Runtime.CompilerServices;

namespace Tumblebox;

/// <summary>Shows one screen at a time, knows the way back, and makes and removes screens as "Screens.json" says.</summary>
public sealed class ScreenManager : ManagerBase
{
    readonly record struct NextScreenProps(string name, Dictionary<string, object?>? param, bool resetNavigation);

    const string PATH = "JSON/UI/Screens.json";

    static ViewRegistry<Screen>? m_screens;
    static Stack<string>? m_navigationStack;
    static Stack<NextScreenProps>? m_nextScreens;
    static string? m_screenInWork;

    CanvasGroup m_canvasGroup = null!;

    public static ScreenManager instance => Current<ScreenManager>();

    /// <summary>Empty when there is none.</summary>
    public static string currentScreenName => navigationStack.TryPeek(out var name) ? name : "";
    public static bool canNavigateBack => navigationStack.Count > 1;

    /// <summary>Off while something covers the whole screen; it goes on all the same.</summary>
    internal static bool isDrawn { set => instance.m_canvasGroup.alpha = value ? 1 : 0; }

    static Stack<string> navigationStack => m_navigationStack ??= new();
    static Stack<NextScreenProps> nextScreens => m_nextScreens ??= new();

    public override void Init()
    {
        m_canvasGroup = Get<CanvasGroup>()!;
        m_screens = new(transform, static entry => new ScreenProperties(entry), static screen =>
        {
            screen.Init();
            screen.Hide();
        });
        try
        {
            m_screens.Load(JSONUtils.LoadResource(PATH)["screens"]);
        }
        catch (Exception error)
        {
            Log.Error($"[ScreenManager] {PATH}: {error.Message}");
        }
        m_screens.CreateInitial();
        m_initialized = true;
    }

    /// <summary>Null while it doesn't exist.</summary>
    public static Screen? GetScreen(string? name) => m_screens?.Get(name);
    public static Screen? GetCurrentScreen() => GetScreen(currentScreenName);

    public static void SetScreen(string name, bool resetNavigation = false) => SetScreen(name, null, resetNavigation);

    public static void SetScreen(string name, string? paramKey, object? paramValue, bool resetNavigation = false) =>
        SetScreen(name, View.ToParams(paramKey, paramValue), resetNavigation);

    /// <summary>
    /// Reads and makes the screen that comes next and brings its pictures, a little in each frame: whoever waits for it sees the present one go on, and not
    /// stand still.
    /// </summary>
    /// <returns>True when it can be shown at once.</returns>
    public static bool Prepare(string name)
    {
        if (m_screens?.Read(name) == true)
            return false;
        var isNew = GetScreen(name) == null;
        var screen = m_screens?.GetOrCreate(name);
        return screen == null || !isNew && screen.Prepare() && Display.Prepare(screen.sceneObject);
    }

    /// <summary>Goes on to another screen, or shows the same one anew.</summary>
    /// <param name="resetNavigation">There is no way back.</param>
    [OverloadResolutionPriority(1)] // so that a mere "new()" is a dictionary, not a bool
    public static void SetScreen(string name, Dictionary<string, object?>? param, bool resetNavigation = false)
    {
        var screen = m_screens?.GetOrCreate(name);
        if (screen == null)
            return;
        Display.Dissolve(View.DISSOLVE_DURATION);
        var last = GetCurrentScreen();
        if (last != null)
            last.Hide();
        screen.Show(param);
        if (resetNavigation)
            navigationStack.Clear();
        navigationStack.Push(name);
    }

    /// <summary>Shows the screen before this one, without parameters. False when there is none.</summary>
    public static bool Back()
    {
        if (!canNavigateBack)
            return false;
        var current = GetCurrentScreen();
        if (current != null && !current.OnBackNavigation())
            return true;
        var below = navigationStack.ElementAt(1);
        if (m_screens!.GetOrCreate(below) == null)
            return false;
        Display.Dissolve(View.DISSOLVE_DURATION);
        Leave();
        // The same screen may have been left and destroyed just now.
        m_screens.GetOrCreate(below)!.Show(null);
        return true;
    }

    /// <summary>Leaves every screen; none is seen until the next one is set.</summary>
    public static void Close()
    {
        while (navigationStack.Count > 0)
            Leave();
    }

    /// <summary>Makes a screen ahead of use.</summary>
    public static void CacheScreen(string name) => CreateScreen(name);

    /// <summary>The same for one that is large: its pictures are read on other threads first, and nobody notices that it is made.</summary>
    /// <param name="content">A template that the screen makes itself.</param>
    public static void CacheScreen(string name, string content)
    {
        if (m_screenInWork == name || GetScreen(name) != null || m_screens?.GetProperties(name) is not { } properties)
            return;
        m_screenInWork = name;
        instance.StartRoutine(Make());

        IEnumerator Make()
        {
            foreach (var path in new[] { properties.prefab, content })
            {
                if (ResourcesManager.Load<Template>(path) is { } template)
                    yield return instance.StartRoutine(template.LoadPictures());
            }
            m_screenInWork = null;
            CreateScreen(name);
        }
    }

    public static void CreateScreen(string name) => m_screens?.GetOrCreate(name);

    public static void DestroyScreen(string name)
    {
        if (GetScreen(name) == null)
            return;
        m_screens!.Destroy(name);
        instance.StartRoutine(ReleaseAssets());
    }

    /// <summary>Remembers where <see cref="Next"/> leads.</summary>
    /// <param name="resetNext">Forgets what was remembered before.</param>
    public static void PushNextScreen(string name, Dictionary<string, object?>? param, bool resetNavigation = false, bool resetNext = false)
    {
        if (resetNext)
            nextScreens.Clear();
        nextScreens.Push(new(name, param, resetNavigation));
    }

    public static void PushNextScreen(string name, string? paramKey, object? paramValue, bool resetNavigation = false, bool resetNext = false) =>
        PushNextScreen(name, View.ToParams(paramKey, paramValue), resetNavigation, resetNext);

    /// <summary>Goes where the last <see cref="PushNextScreen(string, Dictionary{string, object?}?, bool, bool)"/> said.</summary>
    public static bool Next()
    {
        if (!nextScreens.TryPop(out var next))
            return false;
        SetScreen(next.name, next.param, next.resetNavigation);
        return true;
    }

    protected override void Wake() => IsLoadInSingleFrame = true;

    static void Leave()
    {
        var name = navigationStack.Pop();
        var screen = GetScreen(name);
        if (screen == null)
            return;
        screen.Hide();
        if (m_screens!.GetProperties(name)!.destructionMode == Screen.DestructionMode.ON_HIDE)
            DestroyScreen(name);
    }

    static IEnumerator ReleaseAssets()
    {
        // What was destroyed is gone at the end of its frame; one more, so that nothing of that frame holds on to it.
        yield return Wait.endOfFrame;
        yield return Wait.endOfFrame;
        Resources.ReleaseUnused();
    }
}

using System.Collections;
using Tumblebox.Services;

namespace Tumblebox.Workshop;

/// <summary>Where the workshop shows what the game has: the game's own engine and managers, but a new player at every start.</summary>
static class Backstage
{
    const string OPENING = "open:";
    static Openings? m_openings;

    /// <summary>Opens a window with one component in it, and stays until that is left.</summary>
    /// <param name="frameTime">Seconds that pass from picture to picture, however long it takes to draw one; 0 for the real time.</param>
    /// <param name="size">Of the window.</param>
    public static void Run<T>(string title, double frameTime = 0, (int width, int height) size = default) where T : Component, new()
    {
        var folder = Directory.CreateTempSubdirectory("tumblebox").FullName;
        new WindowHost(title) { frameTime = frameTime, size = size }.Run(() =>
        {
            Folders.persistent = folder;
            Clock.Set(Openings.NOW);
            Resources.AddSource(new GalleryFiles());
            Resources.AddSource(BundleStore.OpenAll());
            Physics.WarmUp();
            LocalHosts.Start();
            MainThreadDispatcher.Start();
            new SceneObject(typeof(T).Name).Add<T>();
        });
        Directory.Delete(folder, true);
    }

    /// <summary>What the game's loader does, without its bar and the first screen.</summary>
    public static IEnumerator LoadManagers()
    {
        Config.Load(Config.DEFAULT_PATH, true);
        Profile.Load();
        var main = Scene.Load("Main");
        yield return main;
        Scene.active = main.scene;
        InitializationManager.instance.Init();
        yield return Wait.Until(static () => InitializationManager.instance.done);
        ResourcesManager.Init();
    }

    /// <summary>
    /// Makes a template fill the screen; nothing comes of one that isn't there. "dim" is the shade behind popups, and "open:settings" the popup or
    /// screen as the game shows it, by its name in "Openings.json".
    /// </summary>
    public static SceneObject[] Show(string template)
    {
        if (template.StartsWith(OPENING, StringComparison.Ordinal))
        {
            (m_openings ??= new()).Open(template[OPENING.Length..]);
            return [];
        }
        if (Resources.Load<Template>(template == "dim" ? "Gallery/Dim" : template) is not { } found)
        {
            Console.Error.WriteLine($"There is no template \"{template}\".");
            return [];
        }
        var shown = found.Create(ScreenManager.instance.transform);
        var rect = (RectTransform)shown.transform;
        (rect.anchorMin, rect.anchorMax, rect.offsetMin, rect.offsetMax) = (Vector2.Zero, Vector2.One, Vector2.Zero, Vector2.Zero);
        return [shown];
    }
}

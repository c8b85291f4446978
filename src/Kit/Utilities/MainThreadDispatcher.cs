namespace Tumblebox;

/// <summary>Brings work to the thread that the game runs on. It waits behind a full-screen advertisement, as everything does.</summary>
public static class MainThreadDispatcher
{
    const string PERSISTENT_OBJECT = "Singletons";

    static IMainThreadDispatcher? m_runtime;

    /// <summary>Before the first scene, on the thread that is meant.</summary>
    public static void Start() =>
        m_runtime = new SceneObject(PERSISTENT_OBJECT) { survivesScenes = true }.Add<MainThreadDispatcherRuntime>();

    /// <param name="runImmediately">If this is the game's thread already.</param>
    public static void Invoke(Action action, bool runImmediately) => m_runtime!.Invoke(action, runImmediately);
}

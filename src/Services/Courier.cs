using System.Collections;

namespace Tumblebox.Services;

/// <summary>Brings the answers of services, as soon as they come, on a thread that isn't the game's.</summary>
sealed class Courier : Component
{
    static Courier? m_instance;

    /// <param name="onAnswered">Hears whether the service could be reached.</param>
    public static void Ask(string service, Action<bool> onAnswered)
    {
        if (m_instance == null)
            m_instance = new SceneObject("Courier") { survivesScenes = true }.Add<Courier>();
        m_instance.StartRoutine(Wait(new ServiceCall(service), onAnswered));
    }

    static IEnumerator Wait(ServiceCall call, Action<bool> onAnswered)
    {
        yield return call;
        ForeignThread.Call(() => onAnswered(call.hasSucceeded));
    }
}

namespace Tumblebox;

[NotRunning]
public sealed class VisualEffectManager : ManagerBase
{
    public override void Init() { }

    public static void Play(string id, Vector3 position) { }
}

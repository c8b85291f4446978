namespace Tumblebox;

[NotRunning]
public sealed class SoundEffectManager : ManagerBase
{
    public override void Init() { }

    public static void Play(string id) { }
}

namespace Tumblebox;

[NotRunning]
public sealed class MusicManager : ManagerBase
{
    public override void Init() { }

    public static void CrossFade(string id, float duration) { }
}

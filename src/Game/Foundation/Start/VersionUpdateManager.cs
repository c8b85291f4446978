namespace Tumblebox;

/// <summary>Tells players when their game is too old.</summary>
[NotRunning]
public sealed class VersionUpdateManager : ManagerBase
{
    public enum Action { NONE, SUGGESTED_UPDATE, MANDATORY_UPDATE }

    public override void Init() { }

    public static bool HandleMandatoryUpdate() => false;
    public static bool HandleSuggestedUpdate() => false;
}

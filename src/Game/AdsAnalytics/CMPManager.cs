namespace Tumblebox;

/// <summary>Asks for consent where the law wants it.</summary>
[NotRunning]
public sealed class CMPManager : ManagerBase
{
    public static bool IsCMPUser => ConsentService.isRequired;

    public override void Init() { }

    public static bool IsFullConsent() => false;
}

namespace Tumblebox;

/// <summary>The list of everything that is for sale.</summary>
[NotRunning]
public sealed class StoreContent : Component
{
    public delegate void PurchaseCallback(bool success);

    public void DisableDailyBonusTutorial() { }
    public void ForceResetDailyBonusTutorial() { }
}

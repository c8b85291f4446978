namespace Tumblebox;

/// <summary>A charger fills the fan at once: that must not be full already.</summary>
public sealed class TutorialFanCharger() : TutorialSpecialElement(Item.Type.FAN_CHARGER)
{
    /// <summary>It would only come back to whoever has brought a full fan along: they learn of it another time.</summary>
    protected override Item? FindItem() => level.stats.chargedFanUsed > 0 ? null : base.FindItem();

    protected override void HandleStart() => PauseCharging(true);
    protected override void HandleEnd() => PauseCharging(false);

    void PauseCharging(bool isPaused) => level.GetInChildren<Shuffle>(inactive: true)!.paused = isPaused;
}

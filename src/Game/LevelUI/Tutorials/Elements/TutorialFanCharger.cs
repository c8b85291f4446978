namespace Tumblebox;

/// <summary>A charger fills the fan at once: that must not be full already.</summary>
public sealed class TutorialFanCharger() : TutorialSpecialElement(Item.Type.FAN_CHARGER)
{
    protected override void HandleStart() => PauseCharging(true);
    protected override void HandleEnd() => PauseCharging(false);

    void PauseCharging(bool isPaused) => level.GetInChildren<Shuffle>(inactive: true)!.paused = isPaused;
}

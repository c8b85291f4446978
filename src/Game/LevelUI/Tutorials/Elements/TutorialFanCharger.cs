namespace Tumblebox;

/// <summary>A charger fills the fan at once: that must not be full already.</summary>
public sealed class TutorialFanCharger() : TutorialSpecialElement(Item.Type.FAN_CHARGER)
{
    /// <summary>It would only come back to whoever has brought a full fan along. They find out by themselves: nobody plays a board twice to be told.</summary>
    protected override Item? FindItem()
    {
        if (level.stats.chargedFanUsed == 0)
            return base.FindItem();
        Profile.tutorials.completed.Add(id);
        return null;
    }

    protected override void HandleStart() => PauseCharging(true);
    protected override void HandleEnd() => PauseCharging(false);

    void PauseCharging(bool isPaused) => level.GetInChildren<Shuffle>(inactive: true)!.paused = isPaused;
}

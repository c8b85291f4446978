namespace Tumblebox;

/// <summary>Frozen time: the clock stands still, the player doesn't.</summary>
public sealed class TutorialFreezeTime : TutorialBooster<FreezeTimeButton>
{
    static readonly Vector3 TEXT_BOX_OFFSET = new(-55, 0, 0);

    /// <summary>At the screen's edge the text needs more room.</summary>
    protected override Vector3 textBoxOffset => TEXT_BOX_OFFSET;

    protected override void Use() => level.UseFreezeTime(free: true);

    protected override void RegisterEventHandlers() => FreezeTime.OnUsed += OnUsed;
    protected override void ReleaseEventHandlers() => FreezeTime.OnUsed -= OnUsed;
}

namespace Tumblebox;

/// <summary>The magnet fetches a toy.</summary>
public sealed class TutorialMagnet : TutorialBooster<MagnetButton>
{
    protected override void Use() => level.UseMagnet(free: true);

    protected override void RegisterEventHandlers() => Magnet.OnUsed += OnUsed;
    protected override void ReleaseEventHandlers() => Magnet.OnUsed -= OnUsed;
}

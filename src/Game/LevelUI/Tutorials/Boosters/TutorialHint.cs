namespace Tumblebox;

/// <summary>A hint points at one toy that is asked for: now at the one that lies lowest.</summary>
public sealed class TutorialHint : TutorialBooster<HintButton>
{
    protected override void Use() => level.UseHint(free: true);

    protected override void RegisterEventHandlers() => Hint.OnUsed += OnUsedOn;
    protected override void ReleaseEventHandlers() => Hint.OnUsed -= OnUsedOn;

    void OnUsedOn(Item item) => OnUsed();
}

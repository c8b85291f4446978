namespace Tumblebox;

/// <summary>A super hint shows several toys at once.</summary>
public sealed class TutorialSuperHint : TutorialBooster<SuperHintButton>
{
    protected override void Use() => level.UseSuperHint(free: true);

    protected override void RegisterEventHandlers() => SuperHint.OnUsed += OnUsedOn;
    protected override void ReleaseEventHandlers() => SuperHint.OnUsed -= OnUsedOn;

    void OnUsedOn(Item[] items) => OnUsed();
}

namespace Tumblebox;

/// <summary>A duplicator makes copies of its neighbours until it is delivered.</summary>
public sealed class TutorialDuplicator() : TutorialSpecialElement(Item.Type.DUPLICATOR)
{
    protected override void HandleStart() => Pause<Duplicator>(true);
    protected override void HandleEnd() => Pause<Duplicator>(false);
}

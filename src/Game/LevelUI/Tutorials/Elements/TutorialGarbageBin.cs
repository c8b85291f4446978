namespace Tumblebox;

/// <summary>A bin throws rubbish onto the heap until it is delivered.</summary>
public sealed class TutorialGarbageBin() : TutorialSpecialElement(Item.Type.GARBAGE_BIN)
{
    protected override void HandleStart() => Pause<GarbageBin>(true);
    protected override void HandleEnd() => Pause<GarbageBin>(false);
}

namespace Tumblebox;

/// <summary>The fan whirls the heap up. It charges by itself, but whoever learns of it doesn't have to wait.</summary>
public sealed class TutorialShuffle : TutorialBooster<ShuffleButton>
{
    /// <summary>Much of what is asked for comes up.</summary>
    const float SHUFFLE_EASING_FACTOR = 0.75f;

    protected override IEnumerable<Button> buttons => [button!.Get<Button>()!];

    protected override void Offer(bool isOffered)
    {
        if (isOffered)
            level.GetInChildren<Shuffle>(inactive: true)!.ChargeImmediately();
    }

    protected override void Use() => level.Shuffle(SHUFFLE_EASING_FACTOR);

    protected override void RegisterEventHandlers() => Shuffle.OnUsed += OnUsed;
    protected override void ReleaseEventHandlers() => Shuffle.OnUsed -= OnUsed;
}

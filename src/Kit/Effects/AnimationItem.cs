namespace Tumblebox;

/// <summary>One step of a queue of animations that run one after the other.</summary>
public sealed class AnimationItem(Action? onStart, Func<bool> isAnimating, Action? onComplete = null)
{
    public AnimationItem(Action? onStart, IIsAnimating isAnimating, Action? onComplete = null)
        : this(onStart, () => isAnimating.animating, onComplete) { }

    /// <param name="animation">Tells by itself when it is over, so it is an <see cref="IIsAnimating"/> as well.</param>
    public AnimationItem(IAnimate animation, Action? onComplete = null) : this(animation.Animate, (IIsAnimating)animation, onComplete) { }

    public Action? OnStart { get; set; } = onStart;
    public Action? OnComplete { get; set; } = onComplete;
    public bool IsAnimating => isAnimating();
}

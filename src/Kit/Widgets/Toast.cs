namespace Tumblebox;

/// <summary>A word in passing: <see cref="Tweener.Play"/> brings it up for long enough to be read, then it goes by itself.</summary>
public class Toast : TweenAlpha
{
    const float SMALL = 0.8f;
    const float SHORT = 3;

    public Toast() => (mode, easingType, duration, playWhenEnabled) = (Mode.PING_PONG, Easing.Type.OUT_EXPONENTIAL, SHORT, false);

    public override void Animate(float t)
    {
        // What stays longer comes and goes no slower: it may lie on other words, which would be read through it.
        t = Math.Min(t * Math.Max(duration / SHORT, 1), 1);
        base.Animate(t);
        transform.localScale = new(Easing.Apply(SMALL, 1, t, 1, easingType));
    }

    public void Hide()
    {
        Stop();
        Animate(0);
    }

    protected override void Wake()
    {
        base.Wake();
        Animate(0);
    }

    /// <summary>It goes with what it was said on: when that is seen again, it may not be true any more.</summary>
    protected override void Disable() => Hide();
}

namespace Tumblebox;

public static class CanvasGroupExtensions
{
    /// <summary>To be called in every frame of a fade.</summary>
    /// <param name="time">Since it began.</param>
    /// <returns>Whether it is over.</returns>
    public static bool Fade(this CanvasGroup group, float from, float to, float time, float duration, Easing.Type easing = Easing.Type.OUT_CUBIC)
    {
        group.alpha = Easing.Apply(from, to, time, duration, easing);
        return time >= duration;
    }
}

using System.Collections;

namespace Tumblebox;

/// <summary>Asks for a window of a fixed shape, for as long as somebody runs <see cref="EnforceAspectRatio"/>.</summary>
public sealed class ForceWindowAspectRatio : Component
{
    const float INTERVAL = 0.5f;
    const float TOLERANCE = 0.01f;

    /// <summary>Width through height.</summary>
    public float aspectRatio { get; set; } = 0.5625f;

    public IEnumerator EnforceAspectRatio()
    {
        while (true)
        {
            var (width, height) = (Display.size.X, Display.size.Y);
            if (MathF.Abs(width / height - aspectRatio) > TOLERANCE)
            {
                var longSide = MathF.Max(width, height);
                WindowUtils.SetPositionAndSize(0, 0, (int)MathF.Round(aspectRatio * longSide), (int)longSide);
            }
            yield return Wait.RealSeconds(INTERVAL);
        }
    }
}

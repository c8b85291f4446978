namespace Tumblebox;

/// <summary>Blends a material from one texture to the other along a curve over the game's time.</summary>
public sealed class ShiftingTextureController : Component
{
    public Curve easeCurve { get; set; } = new();
    public Material? mat { get; set; }
    public float curvePosition { get; private set; }

    protected override void Update()
    {
        curvePosition = easeCurve.Evaluate((float)Time.now);
        mat?.SetFloat("_LerpValue", curvePosition);
    }
}

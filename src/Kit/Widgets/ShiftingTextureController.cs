namespace Tumblebox;

/// <summary>Blends a material from one texture to the other along a curve over the game's time.</summary>
public sealed class ShiftingTextureController : Component
{
    public Curve easeCurve { get; set; } = new();

    /// <summary>That of the renderer beside it when not given.</summary>
    public Material? mat { get; set; }
    public float curvePosition { get; private set; }

    protected override void Wake()
    {
        var renderer = Get<Renderer>();
        if (renderer != null)
            mat ??= renderer.material;
    }

    protected override void Update()
    {
        curvePosition = easeCurve.Evaluate((float)Time.now);
        mat?.SetFloat("_LerpValue", curvePosition);
    }
}

namespace Tumblebox;

/// <summary>Draws some things after those that they show through.</summary>
public sealed class MaskController : Component
{
    const int RENDER_QUEUE = 3002;

    public SceneObject[] maskObj { get; set; } = [];

    protected override void Start()
    {
        foreach (var thing in maskObj)
            thing.Get<Renderer>()!.material.renderQueue = RENDER_QUEUE;
    }
}

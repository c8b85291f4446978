namespace Tumblebox;

/// <summary>Pushes the texture of whatever material its renderer has at the moment; stands still with the level.</summary>
public sealed class MovingTexture : Component
{
    const string TEXTURE = "_MainTex";

    Renderer m_renderer = null!;

    public float speedX { get; set; } = 0.1f;
    public float speedY { get; set; } = 0.1f;
    public float curX { get; private set; }
    public float curY { get; private set; }

    protected override void Wake()
    {
        m_renderer = Get<Renderer>()!;
        var offset = m_renderer.material.GetOffset(TEXTURE);
        (curX, curY) = (offset.X, offset.Y);
    }

    protected override void Update()
    {
        curX += speedX * Time.delta;
        curY += speedY * Time.delta;
        m_renderer.material.SetOffset(TEXTURE, new(curX, curY));
    }
}

namespace Tumblebox;

/// <summary>Lets the texture drift across a thing of the world; stands still with the level.</summary>
public sealed class UVAnimation : Component
{
    const string TEXTURE = "_MainTex";

    Vector2 m_offset;
    Material m_material = null!;

    public float speedX { get; set; } = 0.1f;
    public float speedY { get; set; } = 0.1f;

    protected override void Wake()
    {
        m_material = Get<Renderer>()!.material;
        m_offset = m_material.GetOffset(TEXTURE);
    }

    protected override void Update()
    {
        m_offset += new Vector2(speedX, speedY) * Time.delta;
        m_offset = new(m_offset.X % 1, m_offset.Y % 1);
        m_material.SetOffset(TEXTURE, m_offset);
    }
}

using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>How a renderer's surface looks. Each renderer has copies of its own, so that one toy can glow alone.</summary>
public sealed class Material(string shader)
{
    readonly Dictionary<string, Vector4> m_values = [];
    readonly Dictionary<string, Texture?> m_textures = [];

    /// <summary>The shader's name, such as "Toy" or "Particles/Add".</summary>
    public string shader { get; set; } = shader;
    public int renderQueue { get; set; } = 2000;
    internal int version { get; private set; }

    public Color GetColor(string name)
    {
        var v = m_values.GetValueOrDefault(name, Vector4.One);
        return new(v.X, v.Y, v.Z, v.W);
    }

    public void SetColor(string name, Color color) => Set(name, color);
    public float GetFloat(string name) => m_values.GetValueOrDefault(name).X;
    public void SetFloat(string name, float value) => Set(name, new(value, 0, 0, 0));
    public Vector2 GetOffset(string name) => new(m_values.GetValueOrDefault(name + "Offset").X, m_values.GetValueOrDefault(name + "Offset").Y);
    public void SetOffset(string name, Vector2 offset) => Set(name + "Offset", new(offset, 0, 0));
    public Texture? GetTexture(string name) => m_textures.GetValueOrDefault(name);

    public void SetTexture(string name, Texture? texture)
    {
        m_textures[name] = texture;
        version++;
    }

    public Material Copy()
    {
        var copy = new Material(shader) { renderQueue = renderQueue };
        foreach (var (name, value) in m_values)
            copy.m_values[name] = value;
        foreach (var (name, texture) in m_textures)
            copy.m_textures[name] = texture;
        return copy;
    }

    void Set(string name, Vector4 value)
    {
        m_values[name] = value;
        version++;
    }
}

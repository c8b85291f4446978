using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>How a renderer's surface looks. Each renderer has one of its own, so that one toy can glow alone.</summary>
public sealed class Material
{
    /// <summary>The first queue in which things are drawn from far to near, and what is behind shows through.</summary>
    internal const int TRANSPARENT = 2500;

    readonly Dictionary<string, Vector4> m_values = [];
    readonly Dictionary<string, Texture?> m_textures = [];
    readonly Dictionary<string, Vector2> m_offsets = [];
    string m_shader;
    int m_renderQueue = 2000;

    public Material(string shader) => m_shader = shader;

    /// <summary>The shader's name: its path below "Shaders/".</summary>
    public string shader
    {
        get => m_shader;
        set
        {
            if (m_shader == value)
                return;
            m_shader = value;
            version++;
        }
    }

    /// <summary>Lower ones are drawn first.</summary>
    public int renderQueue
    {
        get => m_renderQueue;
        set
        {
            if (m_renderQueue == value)
                return;
            m_renderQueue = value;
            version++;
        }
    }

    /// <summary>Counts up with every change.</summary>
    internal int version { get; private set; }

    public Color GetColor(string name)
    {
        var v = Get(name);
        return new(v.X, v.Y, v.Z, v.W);
    }

    public void SetColor(string name, Color color) => Set(name, color);
    public float GetFloat(string name) => m_values.GetValueOrDefault(name).X;
    public void SetFloat(string name, float value) => Set(name, new(value, 0, 0, 0));

    /// <summary>How far a texture is moved across the surface, 1 being all of it.</summary>
    public Vector2 GetOffset(string name) => m_offsets.GetValueOrDefault(name);

    public void SetOffset(string name, Vector2 offset)
    {
        if (GetOffset(name) == offset)
            return;
        m_offsets[name] = offset;
        version++;
    }

    public Texture? GetTexture(string name) => m_textures.GetValueOrDefault(name);

    public void SetTexture(string name, Texture? texture)
    {
        if (m_textures.GetValueOrDefault(name) == texture)
            return;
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
        foreach (var (name, offset) in m_offsets)
            copy.m_offsets[name] = offset;
        return copy;
    }

    internal Vector4 Get(string name) => m_values.GetValueOrDefault(name, Vector4.One);

    void Set(string name, Vector4 value)
    {
        if (m_values.TryGetValue(name, out var old) && old == value)
            return;
        m_values[name] = value;
        version++;
    }
}

namespace Tumblebox.Engine;

/// <summary>All shaders that were asked for, by name and quality.</summary>
static class Shaders
{
    const string FALLBACK = "Toy";

    static Dictionary<string, ShaderSource>? m_sources;
    static Dictionary<(string, Quality), GpuShader>? m_compiled;

    /// <summary>A name that nobody knows is reported once and looks like a toy.</summary>
    internal static ShaderSource Find(string name)
    {
        m_sources ??= [];
        if (m_sources.TryGetValue(name, out var source))
            return source;
        try
        {
            source = new(name);
        }
        catch (IOException error) when (name != FALLBACK)
        {
            Log.Error(error.Message);
            source = Find(FALLBACK);
        }
        return m_sources[name] = source;
    }

    internal static GpuShader Get(string name, Quality quality = Quality.HIGH)
    {
        m_compiled ??= [];
        if (!m_compiled.TryGetValue((name, quality), out var shader))
            m_compiled[(name, quality)] = shader = Find(name).Compile(name, quality);
        return shader;
    }
}

/*
 * Compiles GLSL source through raylib and uploads values to it by name. Set and SetTexture write
 * to whichever program the card has in use, so Use has to come first. Each name goes through Find,
 * which asks the driver once and then answers from m_locations.
 */
using System.Numerics;
using Raylib_cs;

namespace Tumblebox.Engine;

/// <summary>A compiled shader and its values.</summary>
sealed unsafe class GpuShader
{
    readonly Dictionary<string, int> m_locations = [];
    readonly Shader m_shader;

    public GpuShader(string name, string vertexCode, string fragmentCode)
    {
        m_shader = Raylib.LoadShaderFromMemory("#version 330\n" + vertexCode, "#version 330\n" + fragmentCode);
        // One that doesn't compile is silently replaced by the default one, which draws something, but not this.
        if (m_shader.Id == Rlgl.GetShaderIdDefault())
            throw new InvalidOperationException($"The shader {name} doesn't compile; the log above says why.");
    }

    public uint id => m_shader.Id;

    public void Use() => Rlgl.EnableShader(id);

    /// <summary>
    /// System.Numerics works with row vectors and keeps the translation in M41 to M43. Transposed,
    /// it arrives in the last column, where matrix times column vector needs it.
    /// </summary>
    public void Set(string name, Matrix4x4 value) => Rlgl.SetUniformMatrix(Find(name), Matrix4x4.Transpose(value));
    public void Set(string name, float value) => Rlgl.SetUniform(Find(name), &value, (int)ShaderUniformDataType.Float, 1);
    public void Set(string name, int value) => Rlgl.SetUniform(Find(name), &value, (int)ShaderUniformDataType.Int, 1);
    public void Set(string name, Vector2 value) => Rlgl.SetUniform(Find(name), &value, (int)ShaderUniformDataType.Vec2, 1);
    public void Set(string name, Vector3 value) => Rlgl.SetUniform(Find(name), &value, (int)ShaderUniformDataType.Vec3, 1);
    public void Set(string name, Vector4 value) => Rlgl.SetUniform(Find(name), &value, (int)ShaderUniformDataType.Vec4, 1);

    /// <summary>Binds a texture to a slot and the slot to a name.</summary>
    public void SetTexture(string name, int slot, uint texture)
    {
        // EnableTexture binds to the active slot; going back to 0 afterwards keeps later binds out
        // of the higher ones.
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture(texture);
        Set(name, slot);
        Rlgl.ActiveTextureSlot(0);
    }

    int Find(string name)
    {
        // A name the shader lacks gives -1, which is kept too; OpenGL ignores values sent there.
        if (!m_locations.TryGetValue(name, out var location))
            m_locations[name] = location = Raylib.GetShaderLocation(m_shader, name);
        return location;
    }
}

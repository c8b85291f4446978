using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>
/// Draws a picture on a flat piece, one unit wide and high, which faces its z axis with y being the picture's top. With the
/// shader "Surface" it is ground that toys throw their shadows on.
/// </summary>
public sealed class FlatRenderer : Renderer
{
    static MeshData? m_mesh;

    public FlatRenderer() => shader = "Surface";

    public Texture? texture
    {
        get => material.GetTexture("_MainTex");
        set
        {
            material.SetTexture("_MainTex", value);
            value?.Expect();
        }
    }

    internal override Bounds localBounds => new(Vector3.Zero, new(1, 1, 0));

    internal override bool isSolid => false;

    internal override MeshData GetMesh(int detail) => m_mesh ??= new(
        [Corner(-0.5f, -0.5f), Corner(-0.5f, 0.5f), Corner(0.5f, 0.5f), Corner(0.5f, -0.5f)],
        [0, 2, 1, 0, 3, 2]);

    static MeshVertex Corner(float x, float y) => new(new(x, y, 0), 0, 0, 127, 127, new(255, 255, 255, 0));
}

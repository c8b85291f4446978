namespace Tumblebox.Engine;

/// <summary>A picture of pixels, counted from the bottom row. It goes to the graphics card when it is first drawn.</summary>
public sealed class Texture
{
    Color32[]? m_pixels;

    public Texture(int width, int height)
    {
        this.width = width;
        this.height = height;
    }

    public int width { get; }
    public int height { get; }
    internal int version { get; private set; }

    public Color32[] GetPixels() => m_pixels ??= new Color32[width * height];

    public void SetPixels(Color32[] pixels)
    {
        m_pixels = pixels;
        version++;
    }

    public byte[] ToPng() => throw new NotImplementedException();
}

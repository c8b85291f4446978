using Raylib_cs;

namespace Tumblebox.Engine;

/// <summary>A picture on the graphics card, with smaller copies of itself for when it is drawn small.</summary>
sealed unsafe class GpuTexture : IDisposable
{
    readonly GpuBin m_bin = GpuBin.current;

    public GpuTexture(CardPicture picture)
    {
        // All sizes at once: a driver that has to make them itself begins the whole picture anew.
        id = GpuFunctions.current.MakeTexture(picture.data, picture.width, picture.height, picture.sizes);
        // Mixing two of the copies is hardly seen, but without a graphics card it doubles the cost of every pixel.
        var small = Display.quality == Quality.LOW ? Rlgl.TEXTURE_FILTER_LINEAR_MIP_NEAREST : Rlgl.TEXTURE_FILTER_MIP_LINEAR;
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIN_FILTER, picture.sizes > 1 ? small : Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
    }

    ~GpuTexture() => m_bin.ThrowTexture(id);

    public uint id { get; }

    public void Dispose()
    {
        GC.SuppressFinalize(this);
        m_bin.ThrowTexture(id);
    }
}

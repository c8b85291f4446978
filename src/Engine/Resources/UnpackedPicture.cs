using Raylib_cs;

namespace Tumblebox.Engine;

/// <summary>The pixels of a picture file. They lie outside the game's own memory, which would keep their room long after they are gone.</summary>
sealed unsafe class UnpackedPicture : IDisposable
{
    Image m_image;

    public UnpackedPicture(Image image) => m_image = image;

    ~UnpackedPicture() => Dispose();

    /// <summary>Straight colours, from the top row down.</summary>
    public Span<Color32> pixels => new(m_image.Data, m_image.Width * m_image.Height);

    public void Dispose()
    {
        GC.SuppressFinalize(this);
        Raylib.UnloadImage(m_image);
        m_image = default;
    }
}

namespace Tumblebox.Engine;

/// <summary>
/// The pictures from files that are ready to be drawn. All together would fill a small graphics card, or this machine's memory where there is none:
/// those that nobody has seen for longest make room for others.
/// </summary>
static class TexturesInUse
{
    const int MOST_PIXELS = 24_000_000;

    // Frames. Whoever comes back sooner doesn't want to wait.
    const int LEAST_REST = 300;

    // Some are loaded by other threads.
    static readonly Lock LOCK = new();
    static List<Texture>? m_textures;
    static int m_pixels;

    internal static void Add(Texture texture)
    {
        lock (LOCK)
        {
            (m_textures ??= []).Add(texture);
            m_pixels += texture.width * texture.height;
        }
    }

    /// <summary>Puts away what there is too much of, one picture a frame.</summary>
    internal static void Trim()
    {
        lock (LOCK)
        {
            if (m_pixels <= MOST_PIXELS)
                return;
            var oldest = m_textures!.MinBy(static t => t.usedAt)!;
            if (Time.frame - oldest.usedAt < LEAST_REST)
                return;
            oldest.PutAway();
            m_textures!.Remove(oldest);
            m_pixels -= oldest.width * oldest.height;
        }
    }
}

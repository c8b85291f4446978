namespace Tumblebox.Engine;

/// <summary>
/// The pictures from files that are ready to be drawn. All together would fill a small graphics card, or this machine's memory where there is none:
/// those that nobody has seen for longest make room for others, and those that were expected and never seen go first.
/// </summary>
static class TexturesInUse
{
    const int MOST_PIXELS = 9_000_000;

    // Frames. Whoever comes back sooner doesn't want to wait.
    const int LEAST_REST = 40;

    const int MOST_AT_ONCE = 4;

    static List<(WeakReference<Texture> texture, int pixels)>? m_textures;
    static int m_pixels;

    internal static void Add(Texture texture)
    {
        (m_textures ??= []).Add((new(texture), texture.width * texture.height));
        m_pixels += texture.width * texture.height;
    }

    /// <summary>Puts away what there is too much of, a few pictures a frame.</summary>
    internal static void Trim()
    {
        for (var left = MOST_AT_ONCE; left > 0 && PutOneAway();)
            left--;
    }

    static bool PutOneAway()
    {
        var (oldest, found) = (-1, (Texture?)null);
        for (var i = (m_textures?.Count ?? 0) - 1; i >= 0; i--)
        {
            // What nobody refers to any longer has gone by itself.
            if (!m_textures![i].texture.TryGetTarget(out var texture))
            {
                (oldest, found) = (i, null);
                break;
            }
            if (m_pixels <= MOST_PIXELS || Time.frame - texture.usedAt < LEAST_REST)
                continue;
            if (found == null || (texture.isWaiting, -texture.usedAt).CompareTo((found.isWaiting, -found.usedAt)) > 0)
                (oldest, found) = (i, texture);
        }
        if (oldest < 0)
            return false;
        found?.PutAway();
        m_pixels -= m_textures![oldest].pixels;
        m_textures.RemoveAt(oldest);
        return true;
    }
}

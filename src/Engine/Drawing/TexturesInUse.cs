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

    // Frames, until whatever has opened is at rest: to give memory back holds up who asks for some.
    const int CALM = 90;

    // Window pixels: half of what the pictures are made for, and a little more.
    const float SMALL_WINDOW = 560;

    static List<(WeakReference<Texture> texture, int pixels)>? m_textures;
    static int m_pixels;
    static int m_madeRoomAt;

    /// <summary>Of pictures as wide as the screen it shows only every other pixel.</summary>
    internal static bool isWindowSmall { get; private set; }

    internal static void Add(Texture texture, int pixels)
    {
        (m_textures ??= []).Add((new(texture), pixels));
        m_pixels += pixels;
    }

    /// <summary>Has wide pictures unpacked anew, in the size that a larger or smaller window needs.</summary>
    internal static void FitTo(float windowWidth)
    {
        var isSmall = windowWidth <= SMALL_WINDOW;
        if (isSmall == isWindowSmall)
            return;
        isWindowSmall = isSmall;
        for (var i = (m_textures?.Count ?? 0) - 1; i >= 0; i--)
        {
            if (!m_textures![i].texture.TryGetTarget(out var texture) || !texture.isWide)
                continue;
            var isSeen = Time.frame - texture.usedAt < LEAST_REST;
            PutAway(i, texture);
            if (isSeen)
                texture.Expect();
        }
    }

    /// <summary>Puts away what there is too much of, a few pictures a frame.</summary>
    internal static void Trim()
    {
        var left = MOST_AT_ONCE;
        while (left > 0 && PutOneAway())
            left--;
        if (left < MOST_AT_ONCE)
            m_madeRoomAt = Time.frame;
        else if (m_madeRoomAt > 0 && Time.frame - m_madeRoomAt > CALM)
        {
            m_madeRoomAt = 0;
            Task.Run(LinuxMemory.Trim);
        }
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
        PutAway(oldest, found);
        return true;
    }

    static void PutAway(int index, Texture? texture)
    {
        texture?.PutAway();
        m_pixels -= m_textures![index].pixels;
        m_textures.RemoveAt(index);
    }
}

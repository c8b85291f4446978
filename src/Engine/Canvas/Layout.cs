namespace Tumblebox.Engine;

/// <summary>
/// Keeps every rectangle right whenever it is read. Nothing is computed when something changes: a change only counts up the
/// version, and a rectangle that is read settles its ancestors and itself if it did not do so at this version.
/// </summary>
public static class Layout
{
    static int m_version;
    static float m_screenHeight;
    static List<Arranger>? m_changed;

    internal static int version
    {
        get
        {
            if (m_screenHeight != Display.height)
            {
                m_screenHeight = Display.height;
                m_version++;
            }
            return m_version;
        }
    }

    /// <summary>Settles every arrangement that has changed. Reading a rectangle does the same for what it depends on.</summary>
    public static void Settle()
    {
        // Arranging one may change another below it.
        for (var i = 0; m_changed != null && i < m_changed.Count; i++)
        {
            var arranger = m_changed[i];
            arranger.isListed = false;
            if (arranger.m_isDestroyed)
                continue;
            arranger.rectTransform.SettleRectangle();
            arranger.Place();
        }
        m_changed?.Clear();
    }

    internal static void Change() => m_version++;

    internal static void List(Arranger arranger) => (m_changed ??= []).Add(arranger);
}

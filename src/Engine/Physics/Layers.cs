namespace Tumblebox.Engine;

/// <summary>Names for groups of objects, and which groups touch each other.</summary>
public static class Layers
{
    public const int DEFAULT = 0;
    public const int MOST = 32;

    static List<string>? m_names;

    /// <summary>For each layer a bit for each one that it passes through.</summary>
    static int[]? m_apart;

    static List<string> names => m_names ??= ["Default"];

    /// <summary>The number of a named layer; it is given one when it is first asked for.</summary>
    public static int Get(string name)
    {
        var layer = names.IndexOf(name);
        if (layer >= 0)
            return layer;
        if (names.Count == MOST)
            throw new InvalidOperationException($"There is no room for a layer \"{name}\": {MOST} are in use.");
        names.Add(name);
        return names.Count - 1;
    }

    /// <summary>A mask with a bit for each of the layers.</summary>
    public static int GetMask(params ReadOnlySpan<string> names)
    {
        var mask = 0;
        foreach (var name in names)
            mask |= 1 << Get(name);
        return mask;
    }

    /// <summary>Whether things of two layers bump into each other; all do until told otherwise.</summary>
    public static void SetTouching(int a, int b, bool isTouching)
    {
        m_apart ??= new int[MOST];
        if (isTouching)
        {
            m_apart[a] &= ~(1 << b);
            m_apart[b] &= ~(1 << a);
        }
        else
        {
            m_apart[a] |= 1 << b;
            m_apart[b] |= 1 << a;
        }
    }

    public static bool AreTouching(int a, int b) => m_apart == null || (m_apart[a] & 1 << b) == 0;
}

namespace Tumblebox;

/// <summary>
/// A number that players like to look for in the memory of the game. It never stands there as it is, and is never
/// below 0, nor so large that more of it would make it less.
/// </summary>
public struct MaskedCount
{
    const int MOST = 1_000_000_000;

    readonly int m_mask;
    int m_masked;

    /// <param name="mask">Anything but 0.</param>
    public MaskedCount(int mask) => m_masked = m_mask = mask;

    public int value
    {
        readonly get => m_masked ^ m_mask;
        set => m_masked = Math.Clamp(value, 0, MOST) ^ m_mask;
    }
}

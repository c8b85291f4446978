namespace Tumblebox;

/// <summary>Some hands click twice at whatever they want. Where that would do it again, or undo it, the second click counts only after a moment.</summary>
public sealed class DoubleClick
{
    const double LONGEST = 0.3;

    (string button, double time) m_last;

    /// <summary>Whether this click only belongs to the one before it.</summary>
    public bool IsSecondHalf(string button)
    {
        if (button == m_last.button && Time.unscaledNow - m_last.time < LONGEST)
            return true;
        m_last = (button, Time.unscaledNow);
        return false;
    }
}

namespace Tumblebox.Engine;

/// <summary>What a routine yields to wait for something other than the next frame.</summary>
public sealed class Wait
{
    readonly Func<bool> m_isOver;

    Wait(Func<bool> isOver) => m_isOver = isOver;

    /// <summary>Until everything of this frame is done but drawing.</summary>
    public static Wait endOfFrame { get; } = new(static () => true);

    internal bool isOver => m_isOver();

    /// <summary>Stands still while the time scale is 0.</summary>
    public static Wait Seconds(float seconds)
    {
        var end = Time.now + seconds;
        return new(() => Time.now >= end);
    }

    public static Wait RealSeconds(float seconds)
    {
        var end = Time.unscaledNow + seconds;
        return new(() => Time.unscaledNow >= end);
    }

    public static Wait Until(Func<bool> condition) => new(condition);
}

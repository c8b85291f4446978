namespace Tumblebox;

/// <summary>How often three of a kind have to be brought together.</summary>
public sealed class ShelvesGoalType
{
    int m_remaining;

    public static event Action<ShelvesGoalType>? OnChanged;

    [Saved] public int indexInSet { get; init; }
    [Saved] public int total { get; init; }

    [Saved]
    public int remaining
    {
        get => m_remaining;
        set
        {
            m_remaining = value;
            Events.Raise(OnChanged, this);
        }
    }
}

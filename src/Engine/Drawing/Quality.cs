namespace Tumblebox.Engine;

public enum Quality
{
    /// <summary>Not measured yet.</summary>
    UNKNOWN,
    LOW,
    MEDIUM,
    HIGH,
}

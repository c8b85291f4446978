namespace Tumblebox.Services;

/// <summary>How a service behaves, for whoever wants to see the game on a bad day.</summary>
public enum ServiceCondition
{
    WORKING,
    OFFLINE,
    FAILING,
    SLOW,
}

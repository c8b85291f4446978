namespace Tumblebox.Services;

/// <summary>What becomes of an advertisement.</summary>
public enum AdAnswer
{
    PLAYED,

    /// <summary>There is none to be had.</summary>
    NO_FILL,

    /// <summary>It is there, but can't be shown.</summary>
    FAILED,

    /// <summary>Whoever watches loses interest at once.</summary>
    CLOSED_EARLY,

    /// <summary>The game was built without the network's library.</summary>
    NO_LIBRARY,
}

namespace Tumblebox;

/// <summary>Fires items onto the heap.</summary>
[NotRunning]
public sealed class Cannon : Component
{
    /// <summary>Where the items come from.</summary>
    public enum Mode { ITEM, BOARD, GOALS, BOARD_OR_GOALS }
}

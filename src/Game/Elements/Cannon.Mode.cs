namespace Tumblebox;

public partial class Cannon
{
    /// <summary>Where the items come from that a cannon fires.</summary>
    public enum Mode { ITEM, BOARD, GOALS, BOARD_OR_GOALS }
}

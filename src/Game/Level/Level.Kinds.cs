namespace Tumblebox;

public partial class Level
{
    /// <summary>What the player is warned of before the level begins.</summary>
    public enum Badge { NONE, HARD, EXTREME }

    /// <summary>Every level comes in two variants; the easy one is for who lost too often.</summary>
    public enum Difficulty { NORMAL, EASY }
}

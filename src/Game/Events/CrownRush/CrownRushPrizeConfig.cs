namespace Tumblebox;

/// <summary>What a crown drops into the next level.</summary>
[NotRunning]
public sealed class CrownRushPrizeConfig
{
    public int lightningBoltAmount => 0;
    public int clockAmount => 0;
}

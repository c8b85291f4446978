namespace Tumblebox;

/// <summary>What a crown level drops onto the board.</summary>
/// <param name="id">Its name in the configuration.</param>
public sealed class CrownRushPrizeConfig(string id)
{
    public int lightningBoltAmount { get; } = Config.GetValue($"crownRush.prizes.{id}.lightningBolt", 0);
    public int clockAmount { get; } = Config.GetValue($"crownRush.prizes.{id}.clock", 0);
}

namespace Tumblebox;

/// <summary>What one level of the crown drops onto the heap.</summary>
[NotRunning]
public sealed class CrownRushPrizeConfig;

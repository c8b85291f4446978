namespace Tumblebox;

/// <summary>One of the chest's locks, with the key that shows itself in it.</summary>
[NotRunning]
public sealed class TreasureChestKey : Component;

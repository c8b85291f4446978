namespace Tumblebox;

/// <summary>Throws garbage onto the heap from time to time.</summary>
[NotRunning]
public sealed class GarbageBin : Component;

namespace Tumblebox.Engine;

/// <summary>No window can be opened. The message tells the player why.</summary>
public sealed class NoDisplayException(string message) : Exception(message);

namespace Tumblebox.Engine;

/// <summary>A text file of the game's own.</summary>
public sealed record TextResource(string text);

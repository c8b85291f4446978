namespace Tumblebox.Engine;

/// <summary>A file that a resource is made from.</summary>
/// <param name="path">As the game asks for it, without an extension.</param>
/// <param name="name">With the extension.</param>
public sealed record ResourceFile(string path, string name, byte[] content);

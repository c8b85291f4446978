namespace Tumblebox.Services;

/// <summary>A package of things to load, as the catalogue announces it.</summary>
/// <param name="size">In bytes.</param>
/// <param name="checksum">SHA-256 in hexadecimal digits: what doesn't match was not sent by the makers, or not whole.</param>
public sealed record Bundle(string name, string label, long size, string checksum);

namespace Tumblebox.Workshop;

/// <summary>An entry of the catalogue that does more than lie in the heap.</summary>
/// <param name="type">What the game calls its kind.</param>
/// <param name="template">Written by hand, for those with moving parts; without one the workshop writes it.</param>
sealed record Special(string id, string type, Toy toy, string? template = null);

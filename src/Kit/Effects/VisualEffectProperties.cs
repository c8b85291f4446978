namespace Tumblebox;

/// <summary>An effect as "VisualEffects.json" describes it.</summary>
/// <param name="path">Of its template, or of its particles in "Effects/".</param>
/// <param name="cacheSize">How many are made before the first is needed.</param>
public sealed record VisualEffectProperties(string path, int cacheSize);

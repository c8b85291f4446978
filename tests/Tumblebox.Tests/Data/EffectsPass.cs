namespace Tumblebox.Tests;

/// <summary>Every effect can be read, with each attribute of its particles, and so can the shaders, with all that they include.</summary>
public sealed class EffectsPass : DataPass
{
    public override IEnumerable<string> FindFaults()
    {
        foreach (var path in Find("Effects", ".xml"))
            Resources.Load<ParticleEffect>(path);
        foreach (var path in Find("Shaders", ".glsl"))
            Shaders.Find(path["Shaders/".Length..]);
        return [];
    }
}

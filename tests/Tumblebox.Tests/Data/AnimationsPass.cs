namespace Tumblebox.Tests;

/// <summary>Every machine loads.</summary>
public sealed class AnimationsPass : DataPass
{
    public override IEnumerable<string> FindFaults()
    {
        foreach (var path in Find("Animations", ".xml").Where(p => p != "Animations/Motions"))
            Resources.Load<AnimationMachine>(path);
        return [];
    }
}

namespace Tumblebox;

/// <summary>One week's challenge.</summary>
[NotRunning]
public sealed class WeeklyChallengeProperties
{
    public string goalItem => "";
    public string id => "";
    public DateTime startDate => default;
}

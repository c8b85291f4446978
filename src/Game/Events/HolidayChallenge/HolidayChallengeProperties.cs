namespace Tumblebox;

/// <summary>What one holiday looks like.</summary>
[NotRunning]
public sealed class HolidayChallengeProperties
{
    public string currentIntroPopupName => "";

    /// <summary>The picture of each step's collectible.</summary>
    public IReadOnlyList<string> screenIconsPath => [];
}

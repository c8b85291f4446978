namespace Tumblebox;

/// <summary>How far the player has come at the first try, before a level. It decides itself whether it is there.</summary>
[NotRunning]
public sealed class FirstTryChallengeStartGameInfo : Component
{
    public void Init() { }
    public void OnShow() { }
}

namespace Tumblebox.Services;

/// <summary>What testers can make the game's server say to everything that it could say it to.</summary>
public enum ServerAnswer
{
    USUAL,
    BAD_TOKEN,
    NOT_IN_TEAM,
    NO_CHEST,
    NO_BATTLE,
}

namespace Tumblebox;

/// <summary>Whether the player has been to the game's page.</summary>
public sealed class ProfileFacebookLikeUs() : ProfileEntry("facebookLikeUs")
{
    const int NEVER = -1;

    /// <summary>Once is enough.</summary>
    [Saved] public bool likeClicked { get; set; }

    /// <summary>The player's progress when the game last asked; negative when it never has.</summary>
    [Saved("lastPrompt")] public int lastLevelPrompt { get; set; }

    public override void Reset()
    {
        base.Reset();
        lastLevelPrompt = NEVER;
    }
}

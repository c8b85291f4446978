namespace Tumblebox;

[NotRunning]
public sealed class ProfileFacebookLikeUs() : ProfileEntry("facebookLikeUs")
{
    public bool likeClicked { get; set; }
    public int lastLevelPrompt { get; set; }
}

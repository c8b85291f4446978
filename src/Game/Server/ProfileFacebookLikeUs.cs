namespace Tumblebox;

[NotRunning]
public sealed class ProfileFacebookLikeUs() : ProfileEntry("facebookLikeUs");

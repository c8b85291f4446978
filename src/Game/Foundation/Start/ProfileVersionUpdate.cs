namespace Tumblebox;

[NotRunning]
public sealed class ProfileVersionUpdate() : ProfileEntry("versionUpdate")
{
    public VersionUpdateManager.Action result => VersionUpdateManager.Action.NONE;
}

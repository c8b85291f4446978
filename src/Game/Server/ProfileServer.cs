namespace Tumblebox;

[NotRunning]
public sealed class ProfileServer() : ProfileEntry("server")
{
    public string nickname => "";
    public string friendlyId => "";
    public string affiliatedBy => "";
}

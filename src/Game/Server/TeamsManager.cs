namespace Tumblebox;

[NotRunning]
public partial class TeamsManager
{
    public static int teamId => 0;
}

namespace Tumblebox;

[NotRunning]
public partial class StringManager
{
    public static string? GetString(string id) => null;
}

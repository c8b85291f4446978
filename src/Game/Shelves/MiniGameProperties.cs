namespace Tumblebox;

[NotRunning]
public sealed class MiniGameProperties
{
    public string preGamePopupName => "";
    public string gameScreenName => "";
}

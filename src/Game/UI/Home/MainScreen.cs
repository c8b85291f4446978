namespace Tumblebox;

/// <summary>Where the player is between levels.</summary>
[NotRunning]
public sealed class MainScreen : Screen
{
    protected override void OnShow(Dictionary<string, object?>? param) => Fader.FadeIn(0.25f);

    protected override void OnButtonClicked(string name)
    {
        if (name == "ButtonPlay")
            ScreenManager.SetScreen("game");
    }
}

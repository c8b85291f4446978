/*
 * Runs a headless game in a test folder of its own, brings it to the main screen and offers
 * helpers that tap buttons and read labels by name. Start must come before main, popup or Tap are
 * used.
 */
namespace Tumblebox.Tests;

/// <summary>A player who stands at home, with the game's server and nothing that opens by itself.</summary>
sealed class HomeGame : IDisposable
{
    readonly TestFolders m_folders = new();

    public readonly HeadlessHost host = new();

    public HomeGame() => host.dataFolder = m_folders.PathOf("player");

    public static MainScreen main => (MainScreen)ScreenManager.GetScreen("mainScreen")!;
    public static Popup popup => PopupManager.GetCurrentPopup()!;

    public string PathOf(string name) => m_folders.PathOf(name);

    public void Dispose() => m_folders.Dispose();

    /// <param name="prepare">Changes the profile before home is seen.</param>
    public void Start(Action? prepare = null)
    {
        host.StartAt(130, () =>
        {
            Profile.server.nickname = "Ida";
            Profile.teams.showedPopupForFirstUnlocked = true;
            // Runs after the nickname is set, so a test can override it here.
            prepare?.Invoke();
            Features.SwitchOff();
        });
        // The panel must have stopped moving too, otherwise a test could tap in the middle of the
        // entrance.
        Assert.True(host.RunUntil(static () => ScreenManager.currentScreenName == "mainScreen" && !main.GetInChildren<HomePanel>()!.animating, 20));
        host.RunSeconds(0.5);
    }

    public void Tap(Component view, string button, double seconds = 1)
    {
        view.sceneObject.FindChild(button)!.Get<Button>()!.Click();
        // Lets game time pass so that the click takes effect before the caller looks.
        host.RunSeconds(seconds);
    }

    public static string Read(Component view, string label) => view.sceneObject.FindChild(label)!.Get<Label>()!.text;
}

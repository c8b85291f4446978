namespace Tumblebox.Tests;

/// <summary>Somebody for whom the shelves game is up, at home or in it.</summary>
sealed class ShelvesGame
{
    public readonly HeadlessHost host = new();

    /// <param name="isTaught">They know how it goes.</param>
    public ShelvesGame(bool isTaught = true, double frameTime = 1 / 60.0, int level = 20)
    {
        host.frameTime = frameTime;
        host.StartAt(level, () =>
        {
            Profile.chests.ResetLevelsObjective();
            Features.SwitchOff("miniGames");
            if (isTaught)
                Profile.miniGames.tutorialsCompleted.Add(ShelvesLevel.GAME_ID);
            MiniGamesManager.RefreshCurrentMiniGame();
        });
        Assert.True(host.RunUntil(static () => ScreenManager.currentScreenName == "mainScreen", 5));
        RestAtHome();
    }

    public ShelvesLevel level => Scene.Find<ShelvesLevel>(inactive: true)!;
    public ShelvesBoard board => level.board;

    /// <summary>Waits for home, and opens what it has to give.</summary>
    public void RestAtHome()
    {
        var home = Scene.Find<HomePanel>()!;
        for (var i = 0; i < 30 && home.animating; i++)
        {
            host.RunSeconds(0.8);
            host.Tap(new(540, 900));
        }
        Assert.False(home.animating);
    }

    public void Enter()
    {
        ScreenManager.SetScreen("shelvesGame", resetNavigation: true);
        host.RunSeconds(1);
    }

    /// <summary>Taps a button of the popup that is open, or of the screen.</summary>
    public void Tap(string button, double seconds = 1)
    {
        View view = PopupManager.showing ? PopupManager.GetCurrentPopup()! : ScreenManager.GetCurrentScreen()!;
        Tap(Utils.FindTransform(view.transform, button)!);
        host.RunSeconds(seconds);
    }

    public void Tap(Transform place) => host.Tap(new(place.position.X, place.position.Y));

    public ShelvesShelfSlot Find(int row, int column, int slot) => board.shelves.First(shelf => shelf.row == row && shelf.column == column).slots[slot];

    /// <summary>Lays out shelves by hand, from the lowest row, each as three kinds such as "0.3"; a dot is a free place.</summary>
    public void Lay(params string[] shelves)
    {
        board.Clear();
        foreach (var (shelf, kinds) in board.shelves.Zip(shelves))
        {
            for (var i = 0; i < kinds.Length; i++)
            {
                if (kinds[i] != '.')
                    shelf.AddItem(i, new(kinds[i] - '0', "animals"), immediate: true);
            }
        }
        host.RunFrames(2);
    }
}

/*
 * Plays the account deletion dialogue in a running headless game and checks what is left in files,
 * cloud and profile. Delete clicks through the popups from the warning to the last button, so
 * HomeGame.Start must have run before it. One test lets the server answer and then starts the game
 * again as a newcomer; the other has the server fail, then answer too slowly, and expects the
 * coins to stay until it works.
 */
namespace Tumblebox.Tests;

public sealed class AccountDeletionTests : IDisposable
{
    readonly HomeGame m_game = new();

    public void Dispose() => m_game.Dispose();

    /// <summary>
    /// The popup is looked up anew for each tap, because a tap may have replaced it. The last tap
    /// runs two seconds to leave time for the server's answer.
    /// </summary>
    void Delete()
    {
        PopupManager.Show("deleteAccountWarning");
        m_game.Tap(HomeGame.popup, "ConfirmButton");
        m_game.Tap(HomeGame.popup, "DeleteDisabledButton");
        HomeGame.popup.GetInChildren<ToggleSwitch>()!.isOn = true;
        m_game.host.RunSeconds(0.5);
        m_game.Tap(HomeGame.popup, "DeleteConfirmButton", 2);
    }

    [Fact]
    public void NothingOfThePlayerIsLeftAndAnotherOneBegins()
    {
        m_game.Start(static () => Profile.player.coins = 777);
        var player = AnalyticsManager.userID;
        Config.SetRawEntry("cloudSave.enabled", true);
        CloudSaveManager.SignIn();
        m_game.host.RunSeconds(1);
        CloudSaveManager.Save(force: true);
        Profile.SetAside();
        SupportDesk.HandlePush(new Dictionary<string, string> { ["message"] = "Hello" });
        m_game.host.RunSeconds(2);
        Profile.Save();
        var cloud = m_game.PathOf("player cloud");
        // Proves that a save reached the cloud; without it the absence checked below would mean
        // nothing.
        Assert.Contains("saved_data_new", File.ReadAllText(Path.Combine(cloud, "saved-games.json")));

        Delete();
        Assert.Equal("deleteAccountConfirmation", PopupManager.currentPopupName);
        m_game.host.Press(Key.ESCAPE);
        Assert.True(PopupManager.showing);
        m_game.host.Pause(true);
        // The files are listed after the pause, so anything a pause writes would show up here too.
        // Ordinal sorting makes the result independent of the order in which the folder is listed.
        Assert.Equal(["cloud.json", "preferences.json", "profile.dat"], Directory.GetFiles(Folders.persistent).Select(Path.GetFileName).Where(static name => Path.GetExtension(name) is not (".previous" or ".copy")).Order(StringComparer.Ordinal));
        foreach (var file in Directory.GetFiles(cloud))
        {
            var text = File.ReadAllText(file);
            Assert.DoesNotContain("saved_data_new", text);
            Assert.DoesNotContain("Ida", text);
            Assert.DoesNotContain(player, text, StringComparison.OrdinalIgnoreCase);
        }

        // The game can only be closed, also on the next day.
        Clock.Set(Clock.utcNow.AddDays(1));
        m_game.host.Pause(false);
        m_game.host.RunSeconds(1);
        Assert.Equal("deleteAccountConfirmation", PopupManager.currentPopupName);

        // Whoever starts the game next has never been here.
        m_game.host.Start(GameStart.Run);
        m_game.host.RunSeconds(5);
        Assert.Equal((250, 0, ""), (Profile.player.coins, Profile.progress.level, Profile.server.nickname));
        Assert.NotEqual(player, AnalyticsManager.userID);
    }

    [Fact]
    public void WithoutTheServersWordNothingIsTouched()
    {
        m_game.Start(static () => Profile.player.coins = 777);
        ServiceSettings.Set("server", ServiceCondition.FAILING);
        Delete();
        Assert.Equal(("deleteAccountConnection", false, 777), (PopupManager.currentPopupName, BusyOverlay.showing, Profile.player.coins));

        // It is heard this time, and nobody hears the answer.
        PopupManager.Close();
        ServiceSettings.Set("server", ServiceCondition.SLOW);
        Delete();
        Assert.True(m_game.host.RunUntil(static () => !BusyOverlay.showing));
        Assert.Equal(("deleteAccountConnection", 777), (PopupManager.currentPopupName, Profile.player.coins));
        PopupManager.Close();
        ServiceSettings.Set("server", ServiceCondition.WORKING);
        // The slow request may already have been carried out, so asking a second time must still
        // end in the confirmation.
        Delete();
        Assert.Equal("deleteAccountConfirmation", PopupManager.currentPopupName);
    }
}

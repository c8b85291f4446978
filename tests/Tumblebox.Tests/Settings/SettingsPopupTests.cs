namespace Tumblebox.Tests;

public class SettingsPopupTests
{
    readonly HeadlessHost m_host = new();

    /// <summary>At home, with the settings open.</summary>
    public SettingsPopupTests()
    {
        m_host.StartAt(3);
        Assert.True(m_host.RunUntil(static () => ScreenManager.currentScreenName == "mainScreen", 5));
        m_host.RunSeconds(0.5);
        Click(Home, "SettingsButton");
    }

    static SceneObject Home => ScreenManager.GetScreen("mainScreen")!.sceneObject;

    static string Text(SceneObject view, string label) => view.FindChild(label)!.GetInChildren<Label>(inactive: true)!.text;

    void Click(SceneObject view, string button)
    {
        var found = view.FindChild(button)!;
        Assert.True(found.activeInHierarchy, button);
        found.Get<Button>()!.Click();
        m_host.RunSeconds(0.6);
    }

    void Click(string button) => Click(PopupManager.GetCurrentPopup()!.sceneObject, button);

    [Fact]
    public void ASwitchIsHeardAtOnceAndRemembered()
    {
        Click("MusicButton");
        Click("SFXButton");
        Assert.Equal((0, 0), (MusicManager.volume, SoundEffectManager.volume));
        Profile.Load();
        Assert.Equal((0, 0), (Profile.settings.audio.musicVolume, Profile.settings.audio.effectsVolume));
        Click("MusicButton");
        Assert.Equal((1, 0), (MusicManager.volume, SoundEffectManager.volume));
        var popup = PopupManager.GetCurrentPopup()!.sceneObject;
        Assert.Equal((true, false), (popup.FindChild("MusicIconOn")!.activeInHierarchy, popup.FindChild("SFXIconOn")!.activeInHierarchy));
    }

    [Fact]
    public void ALanguageIsSpokenAtOnceEverywhere()
    {
        Click("LanguageButton");
        var popup = (LanguageSelectionPopup)PopupManager.GetCurrentPopup()!;
        var german = popup.GetAllInChildren<LanguageSelectionPopupElement>().Single(static e => e.languageID == "de");
        german.Get<Button>()!.Click();
        Assert.Equal("Sprache wählen", Text(popup.sceneObject, "Title"));
        Assert.Equal("Spielen", Text(Home, "ButtonPlay"));
        Assert.Equal("languageSelection", PopupManager.currentPopupName);
        Assert.Equal(["de"], popup.GetAllInChildren<LanguageSelectionPopupElement>().Where(static e => e.selected).Select(static e => e.languageID));
        Profile.Load();
        Assert.Equal("de", Profile.settings.general.language);
    }

    [Fact]
    public void EscapeLeavesOneThingAtATimeAndTheGameLast()
    {
        Click("LanguageButton");
        foreach (var left in new[] { "settings", "", "quitConfirmation", "" })
        {
            m_host.Press(Key.ESCAPE);
            m_host.RunSeconds(0.6);
            Assert.Equal(left, PopupManager.currentPopupName);
        }
        Assert.Empty(m_host.errors);
    }

    [Fact]
    public void EscapeLeavesNothingThatStillHoldsTheFingersOff()
    {
        PopupManager.Show("cloudInactivePopup");
        m_host.RunSeconds(1);
        PopupManager.GetCurrentPopup()!.OnClick("OkayButton");
        m_host.RunSeconds(1);
        m_host.Press(Key.ESCAPE);
        m_host.RunSeconds(5);
        Assert.Equal((false, "settings"), (BusyOverlay.showing, PopupManager.currentPopupName));
    }

    [Theory]
    [InlineData(ServiceCondition.OFFLINE, CloudStore.AccountStatus.AVAILABLE, "serverResponse")]
    [InlineData(ServiceCondition.WORKING, CloudStore.AccountStatus.NO_ACCOUNT, "cloudInactivePopup")]
    public void WhoCannotSignInHearsWhyAndGetsBackToTheLevelThatStandsStill(ServiceCondition cloud, CloudStore.AccountStatus account, string expected)
    {
        ServiceSettings.Set("cloudStore", cloud);
        ServiceSettings.Set("cloudAccount", account);
        CloudStore.SignOut();
        Time.scale = 0;
        PopupManager.GetCurrentPopup()!.OnClick("SignInButton");
        Assert.True(BusyOverlay.showing);
        m_host.RunSeconds(5);
        Assert.Equal((false, expected), (BusyOverlay.showing, PopupManager.currentPopupName));
        m_host.Press(Key.ESCAPE);
        Assert.Equal("settings", PopupManager.currentPopupName);
    }

    [Fact]
    public void HomeRemindsOnceThatNothingIsKeptWhateverWasReadInTheSettings()
    {
        Config.SetValue("cloudSave.inactivePopupMinLevel", 1);
        ServiceSettings.Set("cloudAccount", CloudStore.AccountStatus.NO_ACCOUNT);
        CloudStore.SignOut();
        PopupManager.GetCurrentPopup()!.OnClick("SignInButton");
        m_host.RunSeconds(5);
        foreach (var next in new[] { "settings", "cloudInactivePopup", "" })
        {
            m_host.Press(Key.ESCAPE);
            m_host.RunSeconds(1);
            Assert.Equal(next, PopupManager.currentPopupName);
        }
        Profile.Load();
        Assert.False(CloudSaveManager.IsGoingToShowPopup());
    }
}

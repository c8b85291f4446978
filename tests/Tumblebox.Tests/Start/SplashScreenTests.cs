namespace Tumblebox.Tests;

public class SplashScreenTests
{
    readonly HeadlessHost m_host = new();
    int m_ended;

    void Start(string country, Action? prepare = null)
    {
        m_host.Start(() =>
        {
            SafeFile.Write(Path.Combine(Folders.persistent, "services.json"), $$"""{"country": "{{country}}"}""");
            SplashScreen.OnLoadingEnded += () => m_ended++;
            Loader.OnEnded += prepare;
            GameStart.Run();
        });
    }

    static SceneObject? Terms => ScreenManager.GetScreen("splash") is var splash && splash != null ? splash.sceneObject.FindChild("TermsContainer") : null;

    /// <summary>Some countries want a question asked before advertisements follow a player, so it comes with the first ones.</summary>
    [Theory]
    [InlineData("US", false)]
    [InlineData("DE", true)]
    [InlineData("", true)]
    public void ANewPlayerAcceptsTheTerms(string country, bool mustAsk)
    {
        string[] links = ["https://tumblebox.example/invite-123", "https://tumblebox.example/gift/welcome-coins"];
        var followed = new List<string>();
        Start(country);
        Assert.True(m_host.RunUntil(static () => PopupManager.showing || Terms is var terms && terms != null && terms.activeInHierarchy));
        m_host.RunSeconds(1);
        Assert.Equal((mustAsk, 0, false), (PopupManager.showing, m_ended, Profile.player.termsAccepted));
        // Nobody may listen to links yet.
        foreach (var link in links)
            App.RaiseCalled([link]);
        DeepLinkManager.OnLinkReceived += followed.Add;
        m_host.RunSeconds(1);
        var view = PopupManager.showing ? PopupManager.GetCurrentPopup()!.sceneObject : Terms!;
        view.FindChild(PopupManager.showing ? "AcceptButton" : "ButtonAccept")!.Get<Button>()!.Click();
        Assert.True(m_host.RunUntil(() => m_ended == 1, 1));
        Assert.True(Profile.player.termsAccepted);
        Assert.Equal(AdvertisingManager.Consent.GRANTED, AdvertisingManager.consent);
        Assert.NotEqual("splash", ScreenManager.currentScreenName);
        m_host.RunSeconds(1);
        Assert.Equal(links, followed);
    }

    [Theory]
    [InlineData("DeclineButton", AdvertisingManager.Consent.DENIED)]
    [InlineData("AcceptButton", AdvertisingManager.Consent.GRANTED)]
    public void TheQuestionAboutAdsWantsAnAnswer(string answer, AdvertisingManager.Consent consent)
    {
        Start("US");
        Assert.True(m_host.RunUntil(static () => ScreenManager.currentScreenName == "splash"));
        PopupManager.Show("targetedAdsConsent", null, "mode", TargetedAdsPopup.Mode.CONSENT);
        m_host.RunSeconds(0.6);
        m_host.Press(Key.ESCAPE);
        Assert.Equal("targetedAdsConsent", PopupManager.currentPopupName);
        PopupManager.GetCurrentPopup()!.sceneObject.FindChild(answer)!.Get<Button>()!.Click();
        Assert.Equal((consent, false), (AdvertisingManager.consent, PopupManager.showing));
    }

    [Fact]
    public void WhoHasBeenHereGoesStraightHome()
    {
        Start("", static () =>
        {
            AdvertisingManager.consent = AdvertisingManager.Consent.DENIED;
            Profile.player.termsAccepted = true;
            Profile.progress.level = 3;
        });
        Assert.True(m_host.RunUntil(static () => Fader.showing, 5));
        Assert.True(ScreenManager.GetScreen("mainScreen") != null, "The player waits in the dark until home is made.");
        Assert.True(m_host.RunUntil(static () => ScreenManager.currentScreenName == "mainScreen", 5));
        m_host.RunSeconds(1);
        Assert.Equal((1, false), (m_ended, Fader.showing));
        Assert.Empty(m_host.errors);
    }
}

/*
 * Runs the game's start on a headless host and follows the splash screen until it reports that
 * loading has ended. Each test goes through Start, which stores a country before the game runs,
 * and then steps the host until the awaited window or screen is there. The reports are counted in
 * m_ended, so a test sees not only that loading ended but that it ended once.
 */
namespace Tumblebox.Tests;

public class SplashScreenTests
{
    readonly HeadlessHost m_host = new();
    int m_ended;

    void Start(string country, Action? prepare = null)
    {
        // GameStart.Run comes last, so the country and both handlers are in place before the game
        // begins. What is passed as "prepare" runs only when the loader reports its end.
        m_host.Start(() =>
        {
            Preferences.Set("UserCountry", country);
            SplashScreen.OnLoadingEnded += () => m_ended++;
            Loader.OnEnded += prepare;
            GameStart.Run();
        });
    }

    /// <summary>
    /// Looked up anew on each call and null while there is no splash screen, so it can be polled
    /// from the first frame on.
    /// </summary>
    static SceneObject? Terms => ScreenManager.GetScreen("splash") is var splash && splash != null ? splash.sceneObject.FindChild("TermsContainer") : null;

    [Fact]
    public void MostPlayersOnlyAcceptTheTerms()
    {
        Start("US");
        Assert.True(m_host.RunUntil(static () => Terms is var terms && terms != null && terms.activeInHierarchy));
        Assert.Equal(AdvertisingManager.Consent.GRANTED, AdvertisingManager.consent);
        // A second without a click must change nothing: no end is reported and the terms stay
        // unaccepted.
        m_host.RunSeconds(1);
        Assert.Equal((0, false), (m_ended, Profile.player.termsAccepted));
        Terms!.FindChild("ButtonAccept")!.Get<Button>()!.Click();
        Assert.True(m_host.RunUntil(() => m_ended == 1, 1));
        Assert.True(Profile.player.termsAccepted);
        Assert.NotEqual("splash", ScreenManager.currentScreenName);
    }

    [Theory]
    [InlineData("DE", "DeclineButton", AdvertisingManager.Consent.DENIED)]
    [InlineData("", "AcceptButton", AdvertisingManager.Consent.GRANTED)]
    public void SomeAreAskedFirst(string country, string answer, AdvertisingManager.Consent consent)
    {
        Start(country);
        Assert.True(m_host.RunUntil(static () => PopupManager.showing));
        m_host.RunSeconds(0.6);
        m_host.Press(Key.ESCAPE);
        // Still the current popup after Escape: the question can't be dismissed without an answer.
        Assert.Equal("targetedAdsConsent", PopupManager.currentPopupName);
        PopupManager.GetCurrentPopup()!.sceneObject.FindChild(answer)!.Get<Button>()!.Click();
        Assert.True(m_host.RunUntil(() => m_ended == 1, 1));
        Assert.Equal((consent, true), (AdvertisingManager.consent, Profile.player.termsAccepted));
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
        Assert.True(m_host.RunUntil(static () => ScreenManager.currentScreenName == "mainScreen", 5));
        m_host.RunSeconds(1);
        Assert.Equal((1, false), (m_ended, Fader.showing));
        Assert.Empty(m_host.errors);
    }
}

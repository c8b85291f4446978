namespace Tumblebox.Tests;

/// <summary>A player who has agreed, the advertising network, and nothing else of the game.</summary>
public sealed class AdGame : IDisposable
{
    readonly TestFolders m_folders = new();

    public readonly HeadlessHost host = new();

    /// <summary>What was heard, in its order.</summary>
    public readonly List<string> news = [];

    /// <param name="services">What the tester's switchboard says.</param>
    public AdGame(string services = "{}", AdvertisingManager.Consent consent = AdvertisingManager.Consent.GRANTED)
    {
        host.dataFolder = m_folders.PathOf("player");
        host.SetServices(services);
        host.Start(() =>
        {
            Folders.assets = null;
            Config.Load(Config.DEFAULT_PATH, true);
            Profile.Load();
            Profile.progress.level = 100;
            Profile.settings.general.consent = consent;
            MainThreadDispatcher.Start();
            new SceneObject("Music").Add<MusicManager>().Init();
            AdvertisingManager.OnInterstitialShown += () => news.Add("interstitial");
            AdvertisingManager.OnRewardedVideoShown += completed => news.Add($"video {completed}");
            AdvertisingManager.OnRewardedVideoAdRewarded += info => news.Add($"rewarded at {info.EntryPointId}");
            AdvertisingManager.OnImpressionDataReadyEvent += (info, data) => news.Add($"{AdvertisingManager.ConvertAdUnitId(data.AdUnit)} seen");
            new SceneObject("Advertising").Add<AdvertisingManager>().Init();
        });
    }

    /// <summary>Long enough for an advertisement to come.</summary>
    public void Wait() => host.RunSeconds(4);

    public void Dispose() => m_folders.Dispose();
}

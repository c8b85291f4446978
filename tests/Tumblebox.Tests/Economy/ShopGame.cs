namespace Tumblebox.Tests;

/// <summary>A player, the shop with its offers, and nothing else of the game. The buyer's answers stand in the tester's file.</summary>
public sealed class ShopGame : IDisposable
{
    readonly TestFolders m_folders = new();

    public readonly HeadlessHost host = new();
    public readonly List<string> results = [];
    public readonly List<(string id, Dictionary<string, object?> values)> reports = [];

    public ShopGame(string settings) : this(settings, null) { }

    /// <param name="folder">Of a player who comes back.</param>
    public ShopGame(string settings, string? folder)
    {
        host.dataFolder = folder ?? m_folders.PathOf("player");
        host.SetServices(settings);
        Restart();
    }

    public static int coins => Profile.player.coins;

    /// <summary>The same player comes back; whatever was in memory is gone, as after a kill.</summary>
    public void Restart()
    {
        results.Clear();
        host.Start(() =>
        {
            Folders.assets = null;
            Config.Load(Config.DEFAULT_PATH, true);
            Profile.Load();
            var analytics = new SceneObject("Analytics").Add<AnalyticsManager>();
            analytics.sceneObject.Add<ReportList>().reports = reports;
            var store = new SceneObject("Store").Add<StoreManager>();
            store.sceneObject.Add<StorePurchaseHandler>();
            StoreManager.OnPurchaseComplete += (success, product, _) => results.Add($"{product!.id} {success}");
            analytics.Init();
            new SceneObject("Offers").Add<SegmentedSaleManager>().Init();
            store.Init();
        });
        host.RunSeconds(0.2);
    }

    public void Buy(string product, Dictionary<string, object?>? context = null)
    {
        StoreManager.Purchase(product, context);
        host.RunSeconds(0.1);
    }

    public void Dispose() => m_folders.Dispose();

    sealed class ReportList : AnalyticsLoggerBase
    {
        public List<(string id, Dictionary<string, object?> values)> reports = null!;

        public override void ReportEvent(string userID, string sessionID, DateTime timestamp, string eventID, Dictionary<string, object?>? parameters) =>
            reports.Add((eventID, parameters ?? []));
    }
}

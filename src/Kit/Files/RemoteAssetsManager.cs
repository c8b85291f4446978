using System.Collections;

namespace Tumblebox;

/// <summary>Fetches things to load that didn't come with the game, one label at a time, and finds what has been fetched.</summary>
// Before the loader in every frame: it asks whether something required is on its way.
[Order(-1)]
public sealed class RemoteAssetsManager : Component
{
    const string PATH = "JSON/RemoteAssetsDetails.json";
    const string AFTER_LOADING = "OnLoadingEnded";

    static RemoteAssetsManager? m_instance;

    static RemoteAssetsDetails? m_details;
    static RemoteAssetsDownloader? m_currentDownload;
    static bool m_catalogsOnInititialization;
    static bool m_catalogsUpdated;

    public static event Action<string, bool, RemoteAssetsDownloader.DownloadError>? OnDownloadFinished;

    public static RemoteAssetsManager instance => m_instance!;

    /// <summary>Something that the game can't start without is on its way. What failed, or still waits for its turn, holds nobody up.</summary>
    public static bool allRequiredDownloaded => !required.Any(static l => IsDownloading(l.name));

    /// <summary>0 to 1.</summary>
    public static float requiredDownloadProgress => required.Select(static l => GetProgress(l.name)).DefaultIfEmpty(1).Average();

    /// <summary>By label, for as long as the game runs.</summary>
    public static Dictionary<string, RemoteAssetsDownloader> downloads => field ??= [];

    static BundleStore store => field ??= new();
    static Queue<RemoteAssetsDownloader> downloadQueue => field ??= new();
    static IEnumerable<RemoteAssetsDetails.LabelProperties> required => m_details == null ? [] : m_details.labels.Where(static l => l.required);

    public static void Init()
    {
        m_details = new(JSONUtils.LoadResource(PATH));
        store.OpenFetched();
        Resources.AddSource(store);
        UpdateCatalogs();
        OnlineTimeManager.OnSynchronized += UpdateCatalogs;
    }

    public static bool CanDownload() => m_catalogsUpdated;

    public static float GetProgress(string label) => downloads.TryGetValue(label, out var download) ? download.progress : 0;

    public static bool IsDownloading(string label) => downloads.TryGetValue(label, out var download) && download.isDownloading;

    public static void DownloadRequired()
    {
        foreach (var label in required)
            DownloadAssets(label.name);
    }

    /// <summary>Its turn comes when the others are through.</summary>
    public static void DownloadAssets(string label)
    {
        UpdateCatalogs();
        if (!downloads.TryGetValue(label, out var download))
            downloads.Add(label, download = new(label, store, DownloadFinished));
        downloadQueue.Enqueue(download);
    }

    public static void TryDownloadAll()
    {
        foreach (var download in downloads.Values.Where(static d => !d.success))
            downloadQueue.Enqueue(download);
    }

    /// <summary>As on a new phone. What is in use stays until the next start.</summary>
    public static void DeleteCachedAssets()
    {
        foreach (var label in downloads.Keys)
            store.Clear(label);
        downloads.Clear();
        Resources.ReleaseUnused();
    }

    /// <summary>Whether a thing was fetched, by its path with the extension.</summary>
    public static bool IsDownloaded(string key) => store.Has(key);

    /// <summary>Only what was fetched; null for everything else.</summary>
    public static T? Load<T>(string path) where T : class => IsDownloaded(path + GetExtensionForType<T>()) ? Resources.Load<T>(path) : null;

    /// <summary>Steps for a routine.</summary>
    public static IEnumerator LoadAsync<T>(string path, Action<T?> callback, float timeout) where T : class
    {
        if (!IsDownloaded(path + GetExtensionForType<T>()))
        {
            callback(null);
            yield break;
        }
        var load = Resources.LoadAsync<T>(path);
        var end = Time.unscaledNow + timeout;
        yield return Wait.Until(() => load.isDone || Time.unscaledNow >= end);
        callback(load.isDone ? load.result : null);
    }

    public static string GetExtensionForType<T>() =>
        typeof(T) == typeof(Template) ? ".xml" : typeof(T) == typeof(Texture) || typeof(T) == typeof(Sprite) ? ".png" : "";

    protected override void Wake()
    {
        if (m_instance == null)
            m_instance = this;
    }

    protected override void Update()
    {
        if (!m_catalogsUpdated || m_currentDownload != null || !downloadQueue.TryDequeue(out var next))
            return;
        m_currentDownload = next;
        StartRoutine(next.StartDownload());
    }

    static void UpdateCatalogs()
    {
        if (!OnlineTimeManager.ready || m_catalogsUpdated || m_catalogsOnInititialization)
            return;
        m_catalogsOnInititialization = true;
        instance.StartRoutine(store.UpdateCatalogs(OnCatalogsUpdated));
    }

    static void OnCatalogsUpdated(bool hasSucceeded)
    {
        (m_catalogsOnInititialization, m_catalogsUpdated) = (false, hasSucceeded);
        if (hasSucceeded)
            TryDownloadAll();
    }

    /// <summary>What need not be there before the player sees the first screen.</summary>
    public static void DownloadAfterLoading()
    {
        foreach (var label in m_details!.labels.Where(static l => l.trigger == AFTER_LOADING))
            DownloadAssets(label.name);
    }

    static void DownloadFinished(string label, bool hasSucceeded, RemoteAssetsDownloader.DownloadError error)
    {
        m_currentDownload = null;
        Events.Raise(OnDownloadFinished, label, hasSucceeded, error);
    }
}

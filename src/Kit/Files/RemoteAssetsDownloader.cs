using System.Collections;

namespace Tumblebox;

/// <summary>Fetches what belongs to a label, as often as it is asked to.</summary>
public sealed class RemoteAssetsDownloader(string label, BundleStore store, Action<string, bool, RemoteAssetsDownloader.DownloadError> downloadFinishedCB)
{
    public enum DownloadError { None, Unknown, NoInternet, NotEnoughSpace }

    /// <summary>Of the last run.</summary>
    public bool success { get; private set; }
    public bool isDownloading { get; private set; }

    /// <summary>0 to 1, from where this run began.</summary>
    public float progress { get; private set; }
    public DateTime startTime { get; private set; }

    /// <summary>The minimum date until a run has succeeded.</summary>
    public DateTime finishTime { get; private set; }

    /// <summary>Bytes that the last run found still to come.</summary>
    public long downloadSize { get; private set; }

    public double downloadTimeSeconds =>
        isDownloading || !success ? 0 : ((finishTime == default ? Clock.now : finishTime) - startTime).TotalSeconds;

    public IEnumerator StartDownload()
    {
        if (!OnlineTimeManager.ready)
        {
            DownloadFinished(false, DownloadError.NoInternet);
            yield break;
        }
        (startTime, isDownloading) = (Clock.now, true);
        downloadSize = store.GetDownloadSize(label);
        if (downloadSize < 1)
        {
            DownloadFinished(downloadSize == 0, downloadSize == 0 ? DownloadError.None : DownloadError.Unknown);
            yield break;
        }
        if (DiskUtils.GetAvailableBytes() < downloadSize)
        {
            DownloadFinished(false, DownloadError.NotEnoughSpace);
            yield break;
        }
        var isWhole = false;
        var startValue = -1f;
        yield return store.Download(label, ShowProgress, result => isWhole = result);
        if (isWhole)
            progress = 1;
        DownloadFinished(isWhole, isWhole ? DownloadError.None : Device.isOnline ? DownloadError.Unknown : DownloadError.NoInternet);

        // What was there before counts as nothing done.
        void ShowProgress(float share)
        {
            if (startValue < 0 && share > 0)
                startValue = share;
            progress = startValue is <= 0 or >= 1 ? 0 : Maths.Clamp01((share - startValue) / (1 - startValue));
        }
    }

    void DownloadFinished(bool hasSucceeded, DownloadError error)
    {
        (isDownloading, success) = (false, hasSucceeded);
        if (hasSucceeded)
        {
            finishTime = Clock.now;
            AnalyticsManager.ReportEvent("downloadFinished", "downloadType", label, "downloadTime", downloadTimeSeconds);
        }
        else
            AnalyticsManager.ReportEvent("warning", "warningType", "remoteAssetsDownloadFailed", "warningInfo", label, "warningReason", $"{error}");
        downloadFinishedCB(label, hasSucceeded, error);
    }
}

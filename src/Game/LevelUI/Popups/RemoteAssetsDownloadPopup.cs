namespace Tumblebox;

/// <summary>Fetches the toys that the next level needs.</summary>
public sealed class RemoteAssetsDownloadPopup : Popup
{
    const string LABEL = "items";
    const float TIMEOUT = 4;
    const int CLOSE_DELAY = 2;

    /// <summary>Where the truck sets out, and how far it has to go.</summary>
    const float ROAD_START = -330, ROAD_LENGTH = 460;

    [Part] SceneObject m_confirmButton = null!;
    [Part] SceneObject m_downloadContainer = null!;
    [Part] Label m_percentageText = null!;
    [Part] Tweener m_offlineContainer = null!;
    [Part] Label m_offlineText = null!;
    [Part("Road/Fill")] IFillable m_fill = null!;
    [Part] RectTransform m_truck = null!;
    [Part] SceneObject m_body = null!;
    bool m_isDownloading;
    bool m_downloadSuccess;
    int m_closeDelayFrames;
    float m_downloadTimeoutCounter;
    float m_progress;

    protected override void OnShow(Dictionary<string, object?>? param) => AnalyticsManager.ReportEvent("uiInteraction", "UIType", "popup", "UIName", name);

    protected override void OnHide() => RemoteAssetsManager.OnDownloadFinished -= DownloadFinished;

    protected override void OnUpdate()
    {
        m_confirmButton.SetActive(!m_isDownloading && !m_downloadSuccess);
        m_downloadContainer.SetActive(m_isDownloading || m_downloadSuccess);
        if (CloseOnEscape())
            return;
        if (m_isDownloading)
            FollowDownload();
        else if (m_downloadSuccess && --m_closeDelayFrames <= 0)
            Close(false);
    }

    protected override void OnButtonClicked(string name)
    {
        if (name == "ConfirmButton")
            TryStartDownload();
        else if (name == CLOSE_BUTTON)
            Close(true);
    }

    void TryStartDownload()
    {
        (m_isDownloading, m_downloadTimeoutCounter) = (true, 0);
        m_body.SetActive(true);
        m_offlineContainer.sceneObject.SetActive(false);
        RemoteAssetsManager.OnDownloadFinished += DownloadFinished;
        RemoteAssetsManager.DownloadAssets(LABEL);
    }

    void FollowDownload()
    {
        m_downloadTimeoutCounter += Time.unscaledDelta;
        var progress = RemoteAssetsManager.GetProgress(LABEL);
        if (!RemoteAssetsManager.IsDownloading(LABEL))
        {
            m_isDownloading = progress != 1;
            progress = m_isDownloading ? 0 : 1;
        }
        var percent = MathF.Floor(progress * 100);
        if (percent != m_progress)
            m_downloadTimeoutCounter = 0;
        else if (m_downloadTimeoutCounter >= TIMEOUT)
        {
            // It goes on behind the scenes, but nobody has to look on.
            Stop();
            ShowErrorTweener(Device.isOnline && OnlineTimeManager.ready ? "DownloadAssetsPopupTimeout" : "DownloadAssetsPopupOffline");
        }
        Show(percent);
    }

    void DownloadFinished(string label, bool success, RemoteAssetsDownloader.DownloadError error)
    {
        if (label != LABEL)
            return;
        Stop();
        if (success)
        {
            Show(100);
            (m_downloadSuccess, m_closeDelayFrames) = (true, CLOSE_DELAY);
            return;
        }
        ShowErrorTweener(error switch
        {
            RemoteAssetsDownloader.DownloadError.NotEnoughSpace => "DownloadAssetsPopupNoSpace",
            RemoteAssetsDownloader.DownloadError.NoInternet => "DownloadAssetsPopupOffline",
            _ => "DownloadAssetsPopupUnknown",
        });
    }

    void Stop()
    {
        m_isDownloading = false;
        RemoteAssetsManager.OnDownloadFinished -= DownloadFinished;
    }

    void Show(float percent)
    {
        if (percent == m_progress && m_percentageText.text.Length > 0)
            return;
        m_progress = percent;
        m_percentageText.text = $"{percent:0}%";
        m_fill.fillAmount = percent / 100;
        m_truck.anchoredPosition = m_truck.anchoredPosition with { X = ROAD_START + ROAD_LENGTH * percent / 100 };
    }

    void ShowErrorTweener(string message)
    {
        m_offlineText.text = StringManager.GetString(message) ?? "";
        m_body.SetActive(false);
        m_offlineContainer.sceneObject.SetActive(true);
        m_offlineContainer.Play();
    }
}

namespace Tumblebox;

/// <summary>What was found for the picture in the running level.</summary>
public sealed class PictureEventCounter : Component
{
    [Part("Count")] Label m_counterText = null!;
    [Part("ItemImage")] Picture m_icon = null!;

    public void Init()
    {
        LoadIcon();
        PictureEventManager.OnEventLoaded += LoadIcon;
        Refresh();
    }

    public void Refresh()
    {
        var count = PictureEventManager.collectCount;
        sceneObject.SetActive(count > 0 && PictureEventManager.isCurrentEventLoad);
        m_counterText.text = $"{count}";
    }

    protected override void Destroyed() => PictureEventManager.OnEventLoaded -= LoadIcon;

    void LoadIcon()
    {
        if (PictureEventManager.isCurrentEventLoad)
            EventIcons.Show(m_icon, ResourcesManager.Load<Sprite>(PictureEventManager.properties!.currentGameplayIcon));
    }
}

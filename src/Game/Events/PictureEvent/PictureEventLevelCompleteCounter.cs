namespace Tumblebox;

/// <summary>What a won level brings for the picture; only there when it brings something.</summary>
public sealed class PictureEventLevelCompleteCounter : Component
{
    [Part] Picture m_pictureEventIcon = null!;
    [Part("PictureEventItem")] Picture[] m_pictureEventItems = null!;

    public void Init()
    {
        LoadIcon();
        PictureEventManager.OnEventLoaded += LoadIcon;
        Refresh();
    }

    public void Refresh()
    {
        sceneObject.SetActive(PictureEventManager.collectCount > 0 && PictureEventManager.isCurrentEventLoad);
        if (sceneObject.activeSelf)
            PictureEventItems.Show(m_pictureEventItems, PictureEventItems.found);
    }

    protected override void Destroyed() => PictureEventManager.OnEventLoaded -= LoadIcon;

    void LoadIcon()
    {
        if (PictureEventManager.isCurrentEventLoad)
            EventIcons.Show(m_pictureEventIcon, ResourcesManager.Load<Sprite>(PictureEventManager.properties!.currentGameplayIcon));
    }
}

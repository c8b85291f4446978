namespace Tumblebox;

public sealed class PictureEventCounter : LevelCounter
{
    [Part("ItemImage")] Picture m_icon = null!;

    protected override int count => PictureEventManager.isCurrentEventLoad ? PictureEventManager.collectCount : 0;

    public override void Init(Level level)
    {
        base.Init(level);
        LoadIcon();
        PictureEventManager.OnEventLoaded += LoadIcon;
    }

    protected override void Destroyed() => PictureEventManager.OnEventLoaded -= LoadIcon;

    void LoadIcon()
    {
        if (PictureEventManager.isCurrentEventLoad)
            EventIcons.Show(m_icon, ResourcesManager.Load<Sprite>(PictureEventManager.properties!.currentGameplayIcon));
    }
}

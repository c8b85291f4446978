namespace Tumblebox;

/// <summary>Home's way to the picture event.</summary>
[NotRunning]
public sealed class PictureEventButton : HomePanelButtonBase
{
    public override EButtonsPriority priority => EButtonsPriority.PICTURE_EVENT;
}

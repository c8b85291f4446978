namespace Tumblebox;

/// <summary>Home's way to the picture event.</summary>
[NotRunning]
public sealed class PictureEventButton : HomePanelButtonBase
{
    public override EButtonsPriority priority => EButtonsPriority.PICTURE_EVENT;

    /// <summary>Of all three kinds.</summary>
    public override void TakeResult(Dictionary<string, object?>? result) =>
        collected = View.GetParam(result, "PictureEventCurrency1", 0) + View.GetParam(result, "PictureEventCurrency2", 0) + View.GetParam(result, "PictureEventCurrency3", 0);
}

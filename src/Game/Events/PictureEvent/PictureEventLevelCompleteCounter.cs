namespace Tumblebox;

/// <summary>What a won level brings for the picture; only there when it brings something.</summary>
[NotRunning]
public sealed class PictureEventLevelCompleteCounter : Component
{
    public void Init() { }
    public void Refresh() { }
}

namespace Tumblebox;

/// <summary>What was found for the picture in the running level.</summary>
[NotRunning]
public sealed class PictureEventCounter : Component
{
    public void Init() { }
    public void Refresh() { }
}

namespace Tumblebox;

/// <summary>An element whose clock stands still while the level does.</summary>
[SceneInterface]
public interface IPauseable
{
    bool paused { get; set; }
}

namespace Tumblebox;

/// <summary>Tells whether it is in motion.</summary>
[SceneInterface]
public interface IIsAnimating
{
    bool animating { get; }
}

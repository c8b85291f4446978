namespace Tumblebox;

/// <summary>Can be set in motion.</summary>
[SceneInterface]
public interface IAnimate
{
    void Animate();
}

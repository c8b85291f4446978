namespace Tumblebox;

/// <summary>A booster or an effect that the level has once for all its attempts: nothing of the last one may go on in the next.</summary>
[SceneInterface]
public interface ILevelHelper
{
    void Reset();
}

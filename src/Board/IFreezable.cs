namespace Tumblebox;

/// <summary>An element whose clock the freeze-time booster stops.</summary>
[SceneInterface]
public interface IFreezable
{
    bool frozen { get; set; }
}

namespace Tumblebox.Engine;

/// <summary>Shows a share of something: a bar, a ring.</summary>
[SceneInterface]
public interface IFillable
{
    float fillAmount { get; set; }
}
